using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <summary>An ability whose work is done by an action card that nobody sees. The card itself costs nothing, and is used again each time.</summary>
public abstract class HeroBaseAbilityActionCardDerived : HeroBaseAbility
{
    /// <summary>The most seconds that the hero is shown before the player chooses a card.</summary>
    private const float TimeOnStage = 2.8f;
    private const float TimeToMakeRoom = 0.4f;

    private readonly AbilityCard actionCardBase;

    protected HeroBaseAbilityActionCardDerived(Hero hero, CardType kind, int localSeatIndex)
        : base(hero, localSeatIndex)
    {
        actionCardBase = (AbilityCard)ActionCard.CreateCard(kind)!;
        (actionCardBase.LocalSeatIndex, actionCardBase.isBeingUsedForHeroAbility, actionCardBase.overriddenShots) = (localSeatIndex, true, 0);
        InstructionBannerHelper.actionCardDerived = actionCardBase.InstructionBannerHelper;
    }

    public override Player? opponent
    {
        get => actionCardBase.opponent;
        protected internal set => actionCardBase.opponent = value;
    }

    internal override bool SuitsBot => actionCardBase.SuitsBot;

    protected override bool IsAsking => actionCardBase.IsAsking;

    protected override bool CanUseNowExtraCheck => actionCardBase.WouldWorkNow;

    /// <summary>Whether this class brings the hero to the stage in front of the table. If not, the ability's action card moves the hero.</summary>
    protected virtual bool StepsOnStage => false;

    protected override IEnumerator DoAbility()
    {
        var isChosenHere = StepsOnStage && Game.IsLocalPlayerPlaying;
        actionCardBase.Opening = isChosenHere ? ShowHero() : null;
        actionCardBase.StartActionCard(null);
        if (StepsOnStage && !isChosenHere) Game.StartRoutine(Perform());
        while (actionCardBase.IsAtWork) yield return null;
    }

    /// <summary>Shows the hero before the choice begins, as the cards to choose from would cover him or her.</summary>
    private IEnumerator ShowHero()
    {
        InstructionBannerHelper.showCloseButton = false;
        InstructionBannerHelper.TextData.AddOtherParameters(World.Current.Localisation.Get(Name + ".title")).KeyPrefixOverride = "heroAbility";
        InstructionBannerHelper.Show();
        using (var performer = new HeroAbilityAnimationHelper(Avatar))
        {
            yield return performer.TriggerIntroAnimation(atMost: TimeOnStage);
            // Keeps the table blurred until the choice of a card begins.
            NotificationCenter.Post(NotificationType.BlurGame);
        }

        yield return Wait.Seconds(TimeToMakeRoom);
    }
}

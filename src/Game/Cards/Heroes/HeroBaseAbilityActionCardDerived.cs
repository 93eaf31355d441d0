using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <summary>An ability whose work is done by an action card that nobody sees. It costs nothing by itself, and serves every use.</summary>
public abstract class HeroBaseAbilityActionCardDerived : HeroBaseAbility
{
    private readonly ActionCard actionCardBase;

    protected HeroBaseAbilityActionCardDerived(Hero hero, CardType kind, int localSeatIndex)
        : base(hero, localSeatIndex)
    {
        actionCardBase = ActionCard.CreateCard(kind)!;
        (actionCardBase.LocalSeatIndex, actionCardBase.isBeingUsedForHeroAbility, actionCardBase.overriddenShots) = (localSeatIndex, true, 0);
        InstructionBannerHelper.actionCardDerived = actionCardBase.InstructionBannerHelper;
    }

    protected override bool IsAsking => actionCardBase.IsAsking;

    protected override bool CanUseNowExtraCheck => actionCardBase.WouldWorkNow;

    /// <summary>The hero shows up on the stage while the card does its work. Most cards' animations bring the hero there themselves.</summary>
    protected virtual bool StepsOnStage => false;

    protected override IEnumerator DoAbility()
    {
        actionCardBase.StartActionCard(null);
        if (StepsOnStage) Game.StartRoutine(Perform());
        while (actionCardBase.IsAtWork) yield return null;
        opponent = actionCardBase.opponent;
    }
}

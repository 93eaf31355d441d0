using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <summary>
/// A card that acts at once, on its owner's turn. A kind writes what it does in <see cref="Play"/>, as steps of a routine; everything that
/// all kinds have in common is here and in <see cref="ActionCard"/>.
/// </summary>
public abstract partial class AbilityCard : ActionCardWithLocalSelection
{
    /// <summary>Whether the card acts on another player, or on another player's card.</summary>
    public abstract bool IsAppliedOnAnOpponent { get; }

    public virtual bool CanBeUsedOnAllInPlayer => true;

    /// <summary>Steps to run before the next use explains itself, such as the hero's entrance.</summary>
    public IEnumerator? Opening { get; set; }

    /// <summary>Whether the card's first instruction has a close button, with which the owner cancels the use.</summary>
    protected virtual bool HasCloseButton => true;

    /// <summary>Whether a cancelled card is lost even before the first choice, because it has already shown or changed something.</summary>
    protected virtual bool IsSpentWhenCancelled => false;

    private protected override bool CanBeTakenBack => base.CanBeTakenBack && !IsSpentWhenCancelled;

    public override void StartActionCard(Action? onConsume)
    {
        base.StartActionCard(onConsume);
        Begin(ExplainAndPlay());
    }

    /// <summary>Takes the card away with the default animation, whatever the parameters say.</summary>
    public override void Discard(bool withAnimation = true, bool ShowToPlayer = false, bool ShowToPlayerForce = false) =>
        base.Discard();

    /// <summary>What the card does, from its first choice to the last face that somebody makes.</summary>
    protected abstract IEnumerator Play();

    private protected override void EndUse()
    {
        UsedCard();
        // The card may have left its owner nobody to play against.
        if (Table.IsUncontested) Game.PassTurn(Owner);
    }

    /// <summary>Works out what the card's first instruction names, such as a sum of chips.</summary>
    protected virtual void Prepare()
    {
    }

    /// <summary>Tells everybody how many choices are left to the owner of a card that has several.</summary>
    protected void ExplainChoice(int choicesLeft)
    {
        InstructionBannerHelper.TextData.AddOtherParameters(choicesLeft);
        InstructionBannerHelper.Show();
    }

    private IEnumerator ExplainAndPlay()
    {
        if (Opening is not null) yield return Opening;
        InstructionBannerHelper.showCloseButton = HasCloseButton;
        Prepare();
        InstructionBannerHelper.Show();
        // Shows the card above the blurred table.
        if (IsLocalPlayerPlaying) view?.Object.SetLayerOfAll(Layer.UI);
        yield return Play();
    }

    private void UsedCard()
    {
        // Releasing the card highlights those that can be played next. By then it must be out of the hand, and known as the last card used.
        NotificationCenter.Post(NotificationType.UsedActionCard, this);
        onConsume?.Invoke();
        Release();
    }
}

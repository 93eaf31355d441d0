using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <summary>
/// A card that acts at once, on its owner's turn. The class of each kind writes the card's effect in <see cref="Play"/>, as steps of a routine.
/// </summary>
public abstract partial class AbilityCard : ActionCardWithLocalSelection
{
    /// <summary>Whether the card acts on another player, or on another player's card.</summary>
    public abstract bool IsAppliedOnAnOpponent { get; }

    public virtual bool CanBeUsedOnAllInPlayer => true;

    /// <summary>What the card's next use begins with, such as the hero's entrance.</summary>
    public IEnumerator? Opening { get; set; }

    /// <summary>Whether the card's first instruction has a close button, with which the owner cancels the use.</summary>
    protected virtual bool HasCloseButton => true;

    /// <summary>
    /// Whether the owner loses the card by cancelling it, even before the first choice, because the card has already shown or changed something.
    /// </summary>
    protected virtual bool IsSpentWhenCancelled => false;

    private protected override bool CanBeTakenBack => base.CanBeTakenBack && !IsSpentWhenCancelled;

    public override void StartActionCard(Action? onConsume)
    {
        base.StartActionCard(onConsume);
        Begin(ExplainAndPlay());
    }

    /// <summary>Removes the card with the default animation, and ignores the parameters.</summary>
    public override void Discard(bool withAnimation = true, bool ShowToPlayer = false, bool ShowToPlayerForce = false) =>
        base.Discard();

    /// <summary>The card's steps, from the first choice to the last facial animation.</summary>
    protected abstract IEnumerator Play();

    private protected override void EndUse()
    {
        UsedCard();
        // If the card has removed the last opponent, its owner needn't move any more.
        if (Table.IsUncontested) Game.PassTurn(Owner);
    }

    /// <summary>Prepares the values in the first text that the card shows, such as a sum of chips.</summary>
    protected virtual void Prepare()
    {
    }

    /// <summary>Shows everybody how many choices the owner has left, for a card with several choices.</summary>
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
        NotificationCenter.Post(NotificationType.UsedActionCard, this);
        onConsume?.Invoke();
        // Call this last: it highlights the cards that can be played next, and has to know that this one is used up.
        Release();
    }
}

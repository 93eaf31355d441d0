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

    /// <summary>What there is to see before the next use explains itself.</summary>
    public IEnumerator? Opening { get; set; }

    /// <summary>The owner can call the card off while it explains itself for the first time.</summary>
    protected virtual bool HasCloseButton => true;

    /// <summary>Whoever calls the card off loses it, even if nothing has been chosen yet: it has shown or changed something already.</summary>
    protected virtual bool IsSpentWhenCancelled => false;

    private protected override bool CanBeTakenBack => base.CanBeTakenBack && !IsSpentWhenCancelled;

    public override void StartActionCard(Action? onConsume)
    {
        base.StartActionCard(onConsume);
        Begin(ExplainAndPlay());
    }

    /// <summary>Takes the card away, always in the same manner.</summary>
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

    /// <summary>What comes before the card explains itself, such as the sum that its first text names.</summary>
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
        // Above what is blurred.
        if (IsLocalPlayerPlaying) view?.Object.SetLayerOfAll(Layer.UI);
        yield return Play();
    }

    private void UsedCard()
    {
        // What can be played next is lit as the card lets go: it has to be out of the hand by then, and known as the last one.
        NotificationCenter.Post(NotificationType.UsedActionCard, this);
        onConsume?.Invoke();
        Release();
    }
}

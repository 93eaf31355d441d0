using System.Collections;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>A card out of a pack. A tap brings it before the player, where it turns over; then it goes back to the others, unless it burns.</summary>
public sealed class ActionCardInShopHelper : ZoomableActionCard
{
    private const float TurnTime = 0.5f;

    private bool isTurning;

    /// <summary>What the service has drawn.</summary>
    public PackCard drawn { get; private set; } = null!;

    public bool IsFaceUp => actionCardView.actionCard!.IsFaceUp;

    /// <summary>False while the card turns over, so that it can't be put away.</summary>
    public override bool CanZoom
    {
        get => base.CanZoom && !isTurning;
        set => base.CanZoom = value;
    }

    /// <summary>Over the info bar, and under whatever opens over the pack.</summary>
    protected override int BumpUpDepth => MenuParts.DarkBetweenBoxes - MenuParts.Dialogs;

    private static NewCardDialog NewCardDialog => Interface.Get<NewCardDialog>();

    public void SetCard(PackCard drawn)
    {
        this.drawn = drawn;
        Object.Name = $"UnpackedActionCard_{drawn.Kind}";
        var card = ActionCard.CreateCard(drawn.Kind)!;
        card.IsFaceUp = false;
        actionCardView.SetCard(card);
        (actionCardView.canBeZoomed, actionCardView.CanBeDragged) = (false, false);
    }

    /// <summary>Turns the card over in its place, and lets the dialog tell which one it is.</summary>
    public IEnumerator Click()
    {
        if (IsFaceUp || isTurning) yield break;
        isTurning = true;
        try
        {
            yield return Wait.For(done => actionCardView.TurnCardOver(TurnTime, onComplete: done));
            yield return NewCardDialog.OnFlippedCard(this);
        }
        finally
        {
            isTurning = false;
        }
    }

    protected override void OnZoomed()
    {
        if (!IsFaceUp) StartRoutine(Show());

        IEnumerator Show()
        {
            yield return Click();
            if (isScaled) Zoom();
        }
    }
}

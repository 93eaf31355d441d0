using System.Collections;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>
/// A card from an opened pack. A tap enlarges the card and turns it over. Then it goes back into the row, or burns if the player already had it.
/// </summary>
public sealed class ActionCardInShopHelper : ZoomableActionCard
{
    private const float TurnTime = 0.5f;

    private bool isTurning;

    /// <summary>The card that the service has drawn for this pack.</summary>
    public PackCard drawn { get; private set; } = null!;

    public bool IsFaceUp => actionCardView.actionCard!.IsFaceUp;

    /// <summary>Whether the player can zoom the card in or out. False while the card is turning over.</summary>
    public override bool CanZoom
    {
        get => base.CanZoom && !isTurning;
        set => base.CanZoom = value;
    }

    /// <summary>Lifts the enlarged card above the info bar, but below dialogs that open later.</summary>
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

    /// <summary>Turns the card over where it lies, and lets the dialog show which card it is.</summary>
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

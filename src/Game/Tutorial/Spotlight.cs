using Faceoff.GameCore.Scenes.Table;

namespace Faceoff.GameCore.Tutorial;

/// <summary>Lifts something at the table out of the dark while a lesson is about it. What is lit lies above the dealer's boards and below the hand.</summary>
internal sealed class Spotlight : IDisposable
{
    private const int Lift = 1000;

    private readonly SceneObject lit;
    private readonly Layer layer;
    private readonly CardViewBase? card;

    /// <summary>The light on a thing that is no card, and so stays where it is; null for a card.</summary>
    private readonly LitPiece? piece;
    private readonly SceneObject? hint;

    /// <param name="lit">What the lesson is about.</param>
    /// <param name="isDragged">Whether it is a card that the player is to drag up.</param>
    public Spotlight(SceneObject lit, bool isDragged = false)
    {
        (this.lit, layer, card) = (lit, lit.Layer, lit.Get<CardViewBase>());
        if (card is null) piece = new(lit, Lift);
        else Hold();
        if (isDragged) hint = DragHint.Over(card!, Lift + TableParts.ActionCards);
    }

    /// <summary>Keeps the thing lit. A card that was dragged and let go finds back to its fan, but not into the light.</summary>
    public void Hold()
    {
        if (card is { fan: null }) return;
        if (card?.GetDepth() < Lift) card.SetDepth(card.GetDepth() + Lift);
        FTUEManager.Instance.KeepLit(lit, layer);
    }

    public void Dispose()
    {
        if (!lit.IsAlive) return;
        hint?.Destroy();
        piece?.Dispose();
        // A card that is being played has another place by now, and its own light.
        if (card is null || card.GetDepth() < Lift) return;
        card.SetDepth(card.GetDepth() - Lift);
        lit.SetLayerOfAll(layer);
    }
}

using Faceoff.GameCore.Scenes.Table;

namespace Faceoff.GameCore.Tutorial;

/// <summary>
/// Highlights an object at the table while the tutorial is about it. The object is in front of the dealer's panels and behind the pointing hand.
/// </summary>
internal sealed class Spotlight : IDisposable
{
    private const int Lift = 1000;

    private readonly SceneObject lit;
    private readonly Layer layer;
    private readonly CardViewBase? card;

    /// <summary>The highlight around the object that the tutorial is about; null for a card (see <see cref="Hold"/>).</summary>
    private readonly LitPiece? piece;
    private readonly SceneObject? hint;

    /// <param name="lit">The object to highlight.</param>
    /// <param name="isDragged">Whether the object is a card that the player has to drag up.</param>
    public Spotlight(SceneObject lit, bool isDragged = false)
    {
        (this.lit, layer, card) = (lit, lit.Layer, lit.Get<CardViewBase>());
        if (card is null) piece = new(lit, Lift);
        else Hold();
        if (isDragged) hint = DragHint.Over(card!, Lift + TableParts.ActionCards);
    }

    /// <summary>Keeps the object highlighted. A card that was dragged and let go returns to its fan, and has to be lit again.</summary>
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
        // Don't change the depth of a card that is being played: it has already got a new one.
        if (card is null || card.GetDepth() < Lift) return;
        card.SetDepth(card.GetDepth() - Lift);
        lit.SetLayerOfAll(layer);
    }
}

namespace Faceoff.GameCore.MetaMenus;

/// <summary>The card that a tap on its icon in the deck has brought up. It goes again when the player has seen it.</summary>
public sealed class ZoomableActionCardInDeck : ZoomableActionCard
{
    private static ZoomableActionCardInDeck? shown;

    /// <summary>Whether the player looks at a card of the deck. Until then no other can be taken.</summary>
    public static bool zoomingCard => shown is { IsOfThisRun: true, isScaled: true };

    /// <summary>Shows the card, which has just been spawned.</summary>
    public void ForceZoom()
    {
        shown = this;
        Zoom();
    }

    protected override void OnPutBack()
    {
        if (actionCardView.IsSpawned) actionCardView.Despawn();
    }
}

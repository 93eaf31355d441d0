namespace Faceoff.GameCore.MetaMenus;

/// <summary>The enlarged card that appears when the player taps its icon in the deck. The next tap removes it.</summary>
public sealed class ZoomableActionCardInDeck : ZoomableActionCard
{
    private static ZoomableActionCardInDeck? shown;

    /// <summary>Whether an enlarged card is shown. Meanwhile, taps on the deck's icons are ignored.</summary>
    public static bool zoomingCard => shown is { IsOfThisRun: true, isScaled: true };

    /// <summary>Enlarges the card right after it was created.</summary>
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

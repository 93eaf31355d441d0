namespace Faceoff.GameCore.MetaMenus;

/// <summary>An action card of the collection that can be seen large, above everything else.</summary>
public abstract class ZoomableActionCard : ZoomableObject
{
    private const int BumpUpDepth = 2000;

    private int originalDepth;

    public ActionCardView actionCardView => field ??= Object.Require<ActionCardView>();

    protected override void OnZoomStarts()
    {
        if (!isScaled || actionCardView.GetDepth() >= BumpUpDepth) return;
        originalDepth = actionCardView.GetDepth();
        actionCardView.SetDepth(originalDepth + BumpUpDepth);
    }

    protected override void OnZoomed()
    {
        if (!isScaled) actionCardView.SetDepth(originalDepth);
    }
}

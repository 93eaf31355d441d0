namespace Faceoff.GameCore.MetaMenus;

/// <summary>An action card of the collection that can be seen large, above everything else.</summary>
public abstract class ZoomableActionCard : ZoomableObject
{
    public ActionCardView actionCardView => field ??= Object.Require<ActionCardView>();
}

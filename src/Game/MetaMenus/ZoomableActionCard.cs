namespace Faceoff.GameCore.MetaMenus;

/// <summary>Base class for action cards that a tap enlarges, outside of a game.</summary>
public abstract class ZoomableActionCard : ZoomableObject
{
    public ActionCardView actionCardView => field ??= Object.Require<ActionCardView>();
}

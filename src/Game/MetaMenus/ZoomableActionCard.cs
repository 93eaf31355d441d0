namespace Faceoff.GameCore.MetaMenus;

/// <summary>Base class for action cards in the menus, which a tap enlarges.</summary>
public abstract class ZoomableActionCard : ZoomableObject
{
    public ActionCardView actionCardView => field ??= Object.Require<ActionCardView>();
}

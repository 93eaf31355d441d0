using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>A place in the deck's belt, with its number, and the shots and dice that the card there needs.</summary>
public sealed class DeckViewerCardSlot : UIListElementSlot
{
    private Vector3 costInitLocalPos;

    public UiLabel numberLabel { get; set; } = null!;

    /// <summary>Holds shots and dice; it shows while there is a card.</summary>
    public SceneObject infoCardNumbers { get; set; } = null!;

    /// <summary>Holds what the card costs: above the die if it needs one, and else in the middle.</summary>
    public SceneObject cost { get; set; } = null!;

    public UiLabel shotsLabel { get; set; } = null!;

    public UiLabel diceLabel { get; set; } = null!;

    public UiSprite diceSprite { get; set; } = null!;

    public override void Setup(int index)
    {
        base.Setup(index);
        numberLabel.Text = (index + 1).ToString(GameCulture.Numbers);
        costInitLocalPos = cost.LocalPosition;
        infoCardNumbers.IsActive = false;
    }

    public override void DockCardIcon(DeckViewerActionCardIcon icon)
    {
        var couldDock = canDock;
        base.DockCardIcon(icon);
        if (!couldDock) return;
        infoCardNumbers.IsActive = true;
        var (shots, dice) = icon.GetShotsDiceInfo();
        shotsLabel.Text = shots.ToString(GameCulture.Numbers);
        diceSprite.Object.IsActive = dice > 1;
        diceLabel.Text = dice.ToString(GameCulture.Numbers);
        cost.LocalPosition = dice > 1 ? costInitLocalPos : Vector3.Zero;
    }

    public override void UnDockIcon()
    {
        base.UnDockIcon();
        infoCardNumbers.IsActive = false;
    }
}

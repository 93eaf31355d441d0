using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>A numbered slot in the deck's belt. It shows how many shots (points) its card costs, and which dice roll the card needs.</summary>
public sealed class DeckViewerCardSlot : UIListElementSlot
{
    private Vector3 costInitLocalPos;

    public UiLabel numberLabel { get; set; } = null!;

    /// <summary>Shows the card's cost in shots (points) and the dice roll that it needs; hidden while the slot is empty.</summary>
    public SceneObject infoCardNumbers { get; set; } = null!;

    /// <summary>Holds the card's cost in shots: above the die, or in the middle for a card without dice.</summary>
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

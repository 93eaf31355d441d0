/*
 * Hangs the bait and two jaws over a plate, and gives BearTrapProp the jaws' parents to turn.
 */
namespace Faceoff.GameCore.Cards;

/// <summary>The bear trap, open and baited.</summary>
public sealed class BearTrapPrefab : PropPrefab
{
    public override PropList propType => PropList.BearTrap;

    protected override void Draw(SceneObject root)
    {
        var plate = Parts.Hinged(root, "bear-trap-plate", default, 1);
        Parts.HingedOver(plate, "bear-trap-bait", 0);
        var (left, right) = (Parts.HingedOver(plate, "bear-trap-jaw", 2).Object.Parent!, Parts.HingedOver(plate, "bear-trap-jaw", 3).Object.Parent!);
        // Both jaws use the same picture, so the left one is mirrored.
        left.LocalScale = new(-1f, 1f, 1f);
        root.Add<BearTrapProp>(trap => (trap.left, trap.right) = (left, right));
    }
}

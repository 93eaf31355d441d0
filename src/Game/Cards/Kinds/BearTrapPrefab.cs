using Faceoff.GameCore.Scenes.Table;

namespace Faceoff.GameCore.Cards;

/// <summary>The bear trap, open and baited.</summary>
public sealed class BearTrapPrefab : PropPrefab
{
    public override PropList propType => PropList.BearTrap;

    protected override void Build(SceneObject root)
    {
        root.Add<Engine.Ui.UiPanel>(static panel => panel.Depth = TableParts.Props);
        var plate = Parts.Hinged(root, "bear-trap-plate", default, 1);
        Parts.HingedOver(plate, "bear-trap-bait", 0);
        var (left, right) = (Parts.HingedOver(plate, "bear-trap-jaw", 2).Object.Parent!, Parts.HingedOver(plate, "bear-trap-jaw", 3).Object.Parent!);
        left.LocalScale = new(-1f, 1f, 1f);
        root.Add<BearTrapProp>(trap => (trap.propType, trap.left, trap.right) = (propType, left, right));
    }
}

using Faceoff.GameCore.Scenes.Table;

namespace Faceoff.GameCore.Cards;

/// <summary>A bag in which chips change hands.</summary>
public sealed class ChipBag : PropPrefab
{
    public override PropList propType => PropList.ChipBag;

    protected override void Build(SceneObject root)
    {
        root.Add<Engine.Ui.UiPanel>(static panel => panel.Depth = TableParts.Props);
        var picture = Parts.Hinged(root, "chip-bag", default);
        root.Add<ChipBagProp>(bag => (bag.propType, bag.rend) = (propType, picture));
    }
}

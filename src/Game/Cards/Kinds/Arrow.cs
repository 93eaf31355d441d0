using Faceoff.GameCore.Scenes.Table;

namespace Faceoff.GameCore.Cards;

/// <summary>A burning arrow. It is held at its tip, and points to the right.</summary>
public sealed class Arrow : PropPrefab
{
    public override PropList propType => PropList.Arrow;

    protected override void Build(SceneObject root)
    {
        root.Add<Engine.Ui.UiPanel>(static panel => panel.Depth = TableParts.Props);
        var shaft = Parts.Hinged(root, "arrow", default);
        // It burns behind the head.
        var flame = Parts.Hinged(root, "arrow-flame", new(-18f, 2f), 1);
        root.Add<ArrowProp>(arrow => (arrow.propType, arrow.meshObj, arrow.fire) = (propType, shaft, flame));
    }
}

namespace Faceoff.GameCore.Cards;

/// <summary>A burning arrow that points to the right. Its position is that of its tip.</summary>
public sealed class Arrow : PropPrefab
{
    public override PropList propType => PropList.Arrow;

    protected override void Draw(SceneObject root)
    {
        var shaft = Parts.Hinged(root, "arrow", default);
        // Place the flame right behind the arrow's head.
        var flame = Parts.Hinged(root, "arrow-flame", new(-18f, 2f), 1);
        root.Add<ArrowProp>(arrow => (arrow.meshObj, arrow.fire) = (shaft, flame));
    }
}

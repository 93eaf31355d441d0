/*
 * Layers the pot as back, ladle and front, so that the ladle appears to stand inside it.
 */
using Faceoff.GameCore.Scenes.Table;

namespace Faceoff.GameCore.Cards;

/// <summary>The pot of beans, held by its handle.</summary>
public sealed class BeanStewPot : PropPrefab
{
    public override PropList propType => PropList.BeanStew;

    protected override void Draw(SceneObject root)
    {
        Parts.Hinged(root, "bean-stew-back", default);
        var ladle = TableParts.Panel(root, "Ladle", TableParts.Props + 1, new(41f, 36f)).Object;
        // Both ladle pictures share one place, so BeanStewProp.Fill can swap them without a
        // visible jump. The pot starts with the empty one.
        var (empty, full) = (Parts.Hinged(ladle, "bean-stew-ladle", default), Parts.Hinged(ladle, "bean-stew-ladle-full", default));
        full.Object.IsActive = false;
        Parts.Hinged(TableParts.Panel(root, "Front", TableParts.Props + 2).Object, "bean-stew-front", default);
        root.Add<BeanStewProp>(stew => (stew.spoonTransform, stew.emptyLadle, stew.fullLadle) = (ladle, empty, full));
    }
}

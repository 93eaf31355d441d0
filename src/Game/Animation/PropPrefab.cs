using Faceoff.Engine.Ui;
using Faceoff.GameCore.Scenes.Table;

namespace Faceoff.GameCore.Animation;

/// <summary>
/// Builds a prop. For a new prop, derive a class from this one, in a file beside the action card that uses the prop. The game finds the class by itself.
/// </summary>
public abstract class PropPrefab : Prefab
{
    public sealed override string Path => PathOf(propType);

    public abstract PropList propType { get; }

    internal static string PathOf(PropList propType) => $"Props/{propType}";

    protected sealed override void Build(SceneObject root)
    {
        root.Add<UiPanel>(static panel => panel.Depth = TableParts.Props);
        Draw(root);
        root.Require<ActionCardPropHelper>().propType = propType;
    }

    /// <summary>Adds the prop's sprites, and the <see cref="ActionCardPropHelper"/> that moves them.</summary>
    protected abstract void Draw(SceneObject root);

    /// <summary>Gives a falling prop a shadow at the place where it will stand.</summary>
    /// <param name="thing">The falling prop.</param>
    /// <param name="foot">The prop's lowest point, from its middle; negative.</param>
    /// <param name="landing">The height in the world at which the prop's middle comes to rest.</param>
    /// <param name="width">The width of the shadow.</param>
    protected static void CastShadow(SceneObject thing, float foot, float landing, float width) =>
        Parts.At(thing, "Foot", new(0f, foot)).Add<ShadowCaster>(caster =>
            (caster.size, caster.groundY) = (new(width, 0.4f * width), landing + (foot * UiRoot.Scale)));

    /// <summary>Makes a glass whose contents shrink when a hero drinks.</summary>
    protected static void DrawDrink(SceneObject root, string glass, params string[] contents)
    {
        var outside = Parts.Hinged(root, glass, default);
        var inside = Array.ConvertAll(contents, part => Parts.HingedOver(outside, part).Object.Parent!);
        root.Add<DrinkProp>(drink => drink.contents = inside);
    }
}

using System.Numerics;
using Faceoff.Engine.Cameras;

namespace Faceoff.Engine.Ui;

/// <summary>
/// The top of the interface. Below it, sizes and positions are in interface units: the screen is always 768 high and as wide as its shape
/// makes it. The root's scale turns them into world units, of which the screen is 2 high.
/// </summary>
public sealed class UiRoot : UiRect
{
    public const float ScreenHeight = 768f;
    public const float WorldHeight = 2f;

    /// <summary>World units for each interface unit.</summary>
    public const float Scale = WorldHeight / ScreenHeight;

    /// <summary>
    /// Makes a root with a panel for all widgets that have none of their own, with the interface's camera, and with the game's camera beside
    /// it.
    /// </summary>
    public static UiRoot Create()
    {
        var game = new SceneObject("Game Camera") { Layer = Layer.Game };
        game.Add<Camera>();

        var holder = new SceneObject("UI Root") { Layer = Layer.UI };
        var root = holder.Add<UiRoot>();
        holder.Add<UiPanel>();
        new SceneObject("UI Camera", holder).Add<Camera>(camera => camera.IsInterface = true);
        return root;
    }

    protected internal override void OnCreate()
    {
        Object.LocalScale = new Vector3(Scale);
        Size = new(ScreenHeight * World.Machine.Screen.Aspect, ScreenHeight);
    }
}

using System.Numerics;
using Faceoff.Engine.Cameras;

namespace Faceoff.Engine.Ui;

/// <summary>
/// The root of the interface. Below it, sizes and positions are in interface units: the screen is always 768 units high, and as wide as its shape
/// says. The root's scale converts them to world units, of which the screen is 2 high.
/// </summary>
public sealed class UiRoot : UiRect
{
    public const float ScreenHeight = 768f;
    public const float WorldHeight = 2f;

    /// <summary>World units for each interface unit.</summary>
    public const float Scale = WorldHeight / ScreenHeight;

    /// <summary>Creates the root with a panel for widgets that have no other, and the cameras of interface and game.</summary>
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

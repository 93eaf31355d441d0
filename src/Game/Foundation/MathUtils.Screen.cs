using System.Numerics;
using Faceoff.Engine.Cameras;
using Faceoff.Engine.Device;

namespace Faceoff.GameCore.Foundation;

/// <content>Converts positions on the screen: pixels or shares of its width and height, from the lower left corner.</content>
public static partial class MathUtils
{
    /// <summary>The camera that shows the game.</summary>
    public static Camera mainCamera => World.Current.Stage.MainCamera;

    private static ScreenInfo Screen => World.Current.Machine.Screen;

    private static Vector2 ScreenSize => new(Screen.Width, Screen.Height);

    public static Vector2 ScreenPosToScreenPercentage(Vector2 position) => position / ScreenSize;

    public static Vector2 ScreenPercentageToScreenPosition(Vector2 percentage) => percentage * ScreenSize;

    public static Vector3 ScreenPercentageToWorldPosition(Vector2 percentage) =>
        mainCamera.ScreenToWorld(new(ScreenPercentageToScreenPosition(percentage), 0f));

    public static Vector2 WorlPositionToScreenPercentage(Vector3 worlPos)
    {
        var pixel = mainCamera.WorldToScreen(worlPos);
        return ScreenPosToScreenPercentage(new(pixel.X, pixel.Y));
    }

    public static Vector2 ScreenSizeInWorldUnits() => 2f * mainCamera.HalfHeight * ScreenRatio();

    public static Vector2 ScreenRatio() => new(mainCamera.Aspect, 1f);

    /// <summary>Where the pointer is: 0 in the middle, -1 and 1 at the edges.</summary>
    public static Vector2 MousePercentageFromScreenCenter() => World.Current.Machine.Pointer.Position / (ScreenSize / 2f) - Vector2.One;
}

using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Shell;

/// <summary>Stops the map at its ends, on a screen of any shape.</summary>
public sealed class MapPanLimiter : Component
{
    private const float LastPlace = -3f * MapBgLoader.TileWidth;

    private UiPanel panel = null!;
    private UiScrollView scrollView = null!;

    /// <summary>Holds the map's pictures, and aligns the first with the left edge of the screen.</summary>
    public SceneObject alignLeftTransform { get; set; } = null!;

    protected override void OnStart() => (panel, scrollView) = (Object.Require<UiPanel>(), Object.Require<UiScrollView>());

    protected override void OnLateUpdate()
    {
        var width = UiRoot.ScreenHeight * World.Machine.Screen.Aspect;
        alignLeftTransform.LocalPosition = new(MathF.Round((GameConstants.GAME_DESIGN_WIDTH - width) / 2f) - 1f, 0f, 0f);
        var x = Object.LocalPosition.X;
        // The right edge of the map stops at the right edge of the screen.
        var allowed = Math.Clamp(x, LastPlace + width - GameConstants.GAME_DESIGN_WIDTH, 0f);
        if (allowed == x) return;
        Object.LocalPosition = Object.LocalPosition with { X = allowed };
        panel.ClipOffset = new Vector2(-allowed, 0f);
        scrollView.Stop();
    }
}

namespace Faceoff.GameCore.UiToolkit;

/// <summary>Sets the frame rate of a scene.</summary>
public sealed class FrameRateSetter : Component
{
    public int target { get; set; } = 60;

    protected override void OnStart() => World.Machine.Screen.FrameRate = target;
}

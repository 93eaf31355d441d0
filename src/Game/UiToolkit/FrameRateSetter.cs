namespace Faceoff.GameCore.UiToolkit;

/// <summary>Settles how many pictures a second a scene wants to be shown with.</summary>
public sealed class FrameRateSetter : Component
{
    public int target { get; set; } = 60;

    protected override void OnStart() => World.Machine.Screen.FrameRate = target;
}

using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Shell;

/// <summary>Has the game stand still, for developers. Its label says what the next press does.</summary>
public sealed class PauseButton : Component
{
    private UiLabel label = null!;

    public void OnPauseButtonClickedMsg()
    {
        if (!DeveloperTools.MayCheat) return;
        (World.Clock.TimeScale, label.Text) = World.Clock.TimeScale != 0f ? (0f, ">") : (1f, "II");
    }

    protected override void OnCreate() => label = Object.GetInChildren<UiLabel>(includeInactive: true)!;
}

using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Shell;

/// <summary>Pauses the game, for developers. The button's label shows what the next press does.</summary>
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

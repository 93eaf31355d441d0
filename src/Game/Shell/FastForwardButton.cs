using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Shell;

/// <summary>Speeds the game up, for developers. The button's label shows what the next press does.</summary>
public sealed class FastForwardButton : Component
{
    private UiLabel label = null!;

    public float fastSpeed { get; set; } = 4f;

    public void OnButtonClickedMsg()
    {
        if (!DeveloperTools.MayCheat) return;
        (World.Clock.TimeScale, label.Text) = World.Clock.TimeScale != fastSpeed ? (fastSpeed, ">") : (1f, ">>");
    }

    protected override void OnCreate() => label = Object.GetInChildren<UiLabel>(includeInactive: true)!;
}

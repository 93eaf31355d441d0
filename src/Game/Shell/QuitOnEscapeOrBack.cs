using Faceoff.Engine.Device;

namespace Faceoff.GameCore.Shell;

/// <summary>Quits the game when the player presses Escape on the splash screen.</summary>
public sealed class QuitOnEscapeOrBack : Component
{
    protected override void OnUpdate()
    {
        if (World.Machine.Keyboard.WentDown(Key.Escape)) World.Machine.Quit();
    }
}

using Faceoff.Engine.Device;

namespace Faceoff.GameCore.Shell;

/// <summary>Ends the game with a key, for as long as it has hardly begun.</summary>
public sealed class QuitOnEscapeOrBack : Component
{
    protected override void OnUpdate()
    {
        if (World.Machine.Keyboard.WentDown(Key.Escape)) World.Machine.Quit();
    }
}

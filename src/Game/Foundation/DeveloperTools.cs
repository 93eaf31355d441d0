namespace Faceoff.GameCore.Foundation;

/// <summary>
/// Everything that only developers need while they play. It is part of every build, but there only when the program was started with
/// "--dev": otherwise a key pressed by chance could change a live game.
/// </summary>
public static class DeveloperTools
{
    private const string Switch = "--dev";

    public static bool IsArmed => World.Current.Machine.Arguments.Contains(Switch);

    /// <summary>Puts the tools that are asked for into the world. They stay through all scene changes.</summary>
    public static void Create()
    {
        var tools = new SceneObject("Developer Tools") { Layer = Layer.UI };
        // The log is kept in any case: a player who reports a problem sends its end along.
        tools.Add<Logger>();
        if (!IsArmed) return;
        tools.Add<OnScreenDebugLog>();
        tools.Add<DebugViewManager>();
        tools.Add<HUDFPS>();
        tools.Add<DevConsoleByeBye>();
    }
}

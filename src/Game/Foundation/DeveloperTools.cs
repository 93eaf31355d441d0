namespace Faceoff.GameCore.Foundation;

/// <summary>
/// The tools that developers use while they play. They are part of every build, but exist only if the program was started with "--dev": otherwise a key pressed
/// by chance could change a live game.
/// </summary>
public static class DeveloperTools
{
    private const string Switch = "--dev";

    public static bool IsArmed => World.Current.Machine.Arguments.Contains(Switch);

    /// <summary>Whether a developer may change stacks, force dice and see hidden cards.</summary>
    public static bool MayCheat => IsArmed && IsAlone;

    /// <summary>
    /// Whether no other human is in the room, and the game isn't connected to a service that others use. Then changes made here harm nobody else.
    /// </summary>
    internal static bool IsAlone => MultiplayerManager.InstanceIfAny?.Client?.Room is not { PlayerCount: > 1 }
        && (!OnlineServices.Instance.IsConnected || OnlineServices.Instance.Rooms.EndsWithGame);

    /// <summary>Creates the developers' tools, if the program was started with "--dev". The tools survive all scene changes.</summary>
    public static void Create()
    {
        if (IsArmed) AddTo(new SceneObject("Developer Tools") { Layer = Layer.UI });
    }

    internal static void AddTo(SceneObject tools)
    {
        tools.Add<Logger>();
        tools.Add<OnScreenDebugLog>();
        tools.Add<DebugViewManager>();
        tools.Add<WhatIsHere>();
        tools.Add<HUDFPS>();
        tools.Add<DevConsoleByeBye>();
        tools.Add<HxUserReportManager>();
        tools.Add<ToDelete>();
        tools.Add<TableShortcut>();
    }
}

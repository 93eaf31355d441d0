using Faceoff.Utils.EnumHelpers;

namespace Faceoff.GameCore.Multiplayer;

/// <content>Settings and actions for <see cref="RoomDebugView"/>.</content>
public sealed partial class MultiplayerManager
{
    private const float TimeToSeeWait = 3f;

    /// <summary>Whether the connection's state is shown over the game.</summary>
    public static bool showMultiplayerDebugInfo { get; set; }

    /// <summary>Whether bots get the local player's deck, for debugging. The setting must be the same on all clients of a room.</summary>
    public bool UseSameDeckForAI { get; set; }

    /// <summary>Delays the events that arrive from the room, for debugging.</summary>
    internal SimulatedNetwork Network { get; } = new();

    internal string LastConnectionError { get; private set; } = "";

    /// <summary>Reports a desync: this client's table differed from the master client's.</summary>
    public static void Kaboom()
    {
        HxDebug.Log("KABOOM mismatch");
        AnalyticsManager.Instance.Kaboom();
    }

    /// <summary>Makes this client wait for the master client's table state, but only a few seconds: without other players, none arrives.</summary>
    internal void SimulateDesync()
    {
        Resynchronise(EnumSub.gameStateReason.DebugButton);
        MyTween.Wait(this, TimeToSeeWait, gameStateManager.DoneWaiting);
    }
}

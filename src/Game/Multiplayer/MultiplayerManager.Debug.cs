using Faceoff.Utils.EnumHelpers;

namespace Faceoff.GameCore.Multiplayer;

/// <content>What <see cref="RoomDebugView"/> lets developers change.</content>
public sealed partial class MultiplayerManager
{
    private const float TimeToSeeWait = 3f;

    /// <summary>Writes over the game how it is connected.</summary>
    public static bool showMultiplayerDebugInfo { get; set; }

    /// <summary>A developer's tool: bots get the local player's deck. All clients of a room must agree on it.</summary>
    public bool UseSameDeckForAI { get; set; }

    /// <summary>Stands between the room and this client's game.</summary>
    internal SimulatedNetwork Network { get; } = new();

    internal string LastConnectionError { get; private set; } = "";

    /// <summary>Takes note that this client's table was not the master client's.</summary>
    public static void Kaboom()
    {
        HxDebug.Log("KABOOM mismatch");
        AnalyticsManager.Instance.Kaboom();
    }

    /// <summary>Has this client wait for the master client's table. Developers play alone, so that nobody sends one: the own table soon goes on.</summary>
    internal void SimulateDesync()
    {
        Resynchronise(EnumSub.gameStateReason.DebugButton);
        MyTween.Wait(this, TimeToSeeWait, gameStateManager.DoneWaiting);
    }
}

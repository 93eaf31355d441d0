using System.Collections;
using Faceoff.Online.Protocol.Rooms;

namespace Faceoff.GameCore.TableView;

/// <summary>Shows an icon while a seat's human player is disconnected. After a time limit, the master client makes the player's moves.</summary>
public sealed class ConnectionWatch : Component
{
    private const float TimeBetweenLooks = 2f;
    private const float TimeBetweenFolds = 5f;

    private Routine? connectionCoroutine;
    private Routine? autoFoldCoroutine;

    /// <summary>How long the player in this seat may still be disconnected before the master client makes the player's moves.</summary>
    private TimeBank? localPlayerTimeBank;

    public TableAvatar tableAvatar { get; set; } = null!;

    public SceneObject disconnectedIcon { get; set; } = null!;

    /// <summary>The seat's player in the room; null for bots, and without a room.</summary>
    public RoomPlayer? roomPlayer { get; set; }

    /// <summary>Whether the seat's player is disconnected.</summary>
    public bool IsDisconnected
    {
        get => disconnectedIcon.IsActive;
        private set => disconnectedIcon.IsActive = value;
    }

    private float Now => (float)Clock.Time;

    /// <summary>Sets the human player whose connection is watched; null for none.</summary>
    public void SetRoomPlayer(RoomPlayer? human)
    {
        if (roomPlayer == human) return;
        roomPlayer = human;
        if (human is null) StopCheckConnectionStatus();
        else StartCheckConnectionStatus();
    }

    public void StartCheckConnectionStatus()
    {
        StopCheckConnectionStatus();
        connectionCoroutine = StartRoutine(WatchConnection());
    }

    public void StopCheckConnectionStatus()
    {
        connectionCoroutine?.Stop();
        connectionCoroutine = null;
        StopAutoFold();
        localPlayerTimeBank?.Reset();
        localPlayerTimeBank = null;
    }

    /// <summary>Stops watching the connection, as the seat's player has left.</summary>
    public void Forget()
    {
        StopCheckConnectionStatus();
        IsDisconnected = false;
    }

    private IEnumerator WatchConnection()
    {
        while (true)
        {
            for (var lastLook = Clock.RealTime; Clock.RealTime - lastLook < TimeBetweenLooks;) yield return null;
            if (roomPlayer is not null) LookAfter(roomPlayer);
        }
    }

    private void LookAfter(RoomPlayer human)
    {
        IsDisconnected = human.IsInactive;
        // Only the master client makes moves for disconnected players.
        var isLookedAfter = IsDisconnected && tableAvatar.HeroIndex != (byte)Hero.UNKNOWN && MultiplayerManager.Instance.IsMasterClient;
        if (!isLookedAfter) StopAutoFold();
        else if (autoFoldCoroutine is null) StartAutoFold();
    }

    private void StartAutoFold()
    {
        var player = GameController.Instance.Table[tableAvatar.localSeatIndex];
        localPlayerTimeBank = player.disconnectionTimeBank;
        localPlayerTimeBank.StartCounting(Now);
        autoFoldCoroutine = StartRoutine(AutoFold(localPlayerTimeBank));
    }

    /// <summary>Stops making moves for the disconnected player, and stops the clock. The time that is left counts for the next disconnection.</summary>
    private void StopAutoFold()
    {
        if (autoFoldCoroutine is null) return;
        autoFoldCoroutine.Stop();
        autoFoldCoroutine = null;
        localPlayerTimeBank!.StopCounting(Now);
    }

    private IEnumerator AutoFold(TimeBank timeBank)
    {
        while (!timeBank.CheckIfTimesUp(Now)) yield return null;
        while (true)
        {
            // Make a move for the disconnected player only while the turn's clock runs: after the turn, the player is still `CurrentPlayer` for a while.
            if (roomPlayer is { IsInactive: true } && GameController.Instance is { IsTurnUnderWay: true } game &&
                game.CurrentPlayer?.localSeatIndex == tableAvatar.localSeatIndex)
            {
                game.HandleAutoFoldMcOnly(tableAvatar.localSeatIndex);
                yield return Wait.Seconds(TimeBetweenFolds);
            }
            else
            {
                yield return null;
            }
        }
    }
}

using System.Collections;
using Faceoff.Online.Protocol.Rooms;

namespace Faceoff.GameCore.TableView;

/// <summary>
/// Whether a seat's human is still there. Everybody sees it; the master client moves for one who has been away for too long, all absences
/// taken together.
/// </summary>
public sealed class ConnectionWatch : Component
{
    private const float TimeBetweenLooks = 2f;
    private const float TimeBetweenFolds = 5f;

    private Routine? connectionCoroutine;
    private Routine? autoFoldCoroutine;

    /// <summary>What the seat's player has left of the time away; none before the first absence.</summary>
    private TimeBank? localPlayerTimeBank;

    public TableAvatar tableAvatar { get; set; } = null!;

    public SceneObject disconnectedIcon { get; set; } = null!;

    /// <summary>The seat's player as the room knows him or her; none for bots and without a room.</summary>
    public RoomPlayer? roomPlayer { get; set; }

    /// <summary>The seat's player has lost the connection.</summary>
    public bool IsDisconnected
    {
        get => disconnectedIcon.IsActive;
        private set => disconnectedIcon.IsActive = value;
    }

    private float Now => (float)Clock.Time;

    /// <summary>Watches whoever sits there now, if that is another than before.</summary>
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

    /// <summary>Nobody sits there any more who could be missed.</summary>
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
        // Whoever becomes the master client looks after those who are away already.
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

    /// <summary>What is left of the seat's time away stays for the next absence.</summary>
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
            // The seat stays the current one when its turn is over: a time-out that is told then comes to the others in the next player's.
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

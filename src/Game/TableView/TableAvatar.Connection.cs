using System.Collections;
using Faceoff.Online.Protocol.Rooms;

namespace Faceoff.GameCore.TableView;

/// <content>
/// Whether the seat's human is still there. Everybody sees it; the master client moves for one who has been away for too long, all absences
/// taken together.
/// </content>
public sealed partial class TableAvatar
{
    private const float TimeBetweenLooks = 2f;
    private const float TimeBetweenFolds = 5f;

    private Routine? connectionCoroutine;
    private Routine? autoFoldCoroutine;

    /// <summary>What the seat's player has left of the time away; none before the first absence.</summary>
    private TimeBank? localPlayerTimeBank;

    /// <summary>The seat's player has lost the connection.</summary>
    public bool IsDisconnected
    {
        get => disconnectedIcon.IsActive;
        set => disconnectedIcon.IsActive = value;
    }

    private float Now => (float)Clock.Time;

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
        var isLookedAfter = IsDisconnected && HeroIndex != (byte)Hero.UNKNOWN && MultiplayerManager.Instance.IsMasterClient;
        if (!isLookedAfter) StopAutoFold();
        else if (autoFoldCoroutine is null) StartAutoFold();
    }

    private void StartAutoFold()
    {
        localPlayerTimeBank = Player.disconnectionTimeBank;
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
            if (GameController.Instance is { pokerTable: not null } game && game.CurrentPlayer == Player)
            {
                game.HandleAutoFoldMcOnly(localSeatIndex);
                yield return Wait.Seconds(TimeBetweenFolds);
            }
            else
            {
                yield return null;
            }
        }
    }
}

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
    private TimeBank localPlayerTimeBank = null!;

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
        if (autoFoldCoroutine is null) return;
        autoFoldCoroutine.Stop();
        autoFoldCoroutine = null;
        localPlayerTimeBank.StopCounting(Now);
        localPlayerTimeBank.Reset();
    }

    private IEnumerator WatchConnection()
    {
        localPlayerTimeBank = Player.disconnectionTimeBank;
        while (true)
        {
            for (var lastLook = Clock.RealTime; Clock.RealTime - lastLook < TimeBetweenLooks;) yield return null;
            if (roomPlayer is not null) LookAfter(roomPlayer);
        }
    }

    private void LookAfter(RoomPlayer human)
    {
        if (MultiplayerManager.Instance.IsMasterClient)
        {
            if (human.IsInactive && !IsDisconnected) StartAutoFold();
            else if (!human.IsInactive && IsDisconnected || HeroIndex == (byte)Hero.UNKNOWN) StopAutoFold();
        }

        IsDisconnected = human.IsInactive;
    }

    private void StartAutoFold()
    {
        localPlayerTimeBank.StartCounting(Now);
        autoFoldCoroutine?.Stop();
        autoFoldCoroutine = StartRoutine(AutoFold());
    }

    /// <summary>What is left of the seat's time away stays for the next absence.</summary>
    private void StopAutoFold()
    {
        if (autoFoldCoroutine is null) return;
        autoFoldCoroutine.Stop();
        autoFoldCoroutine = null;
        localPlayerTimeBank.StopCounting(Now);
    }

    private IEnumerator AutoFold()
    {
        while (!localPlayerTimeBank.CheckIfTimesUp(Now)) yield return null;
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

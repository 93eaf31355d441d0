using System.Collections;

namespace Faceoff.GameCore.Multiplayer;

/// <summary>Resync: waits until nothing moves on this client's table, and then replaces this table by the master client's.</summary>
internal sealed class TableRestoration
{
    private const float PatienceWithCards = 5f;

    private Routine? routine;

    /// <summary>Whether this client has received the master client's table state, but has yet to replace its own.</summary>
    public bool IsUnderWay => routine is { IsRunning: true };

    private static GameController Game => GameController.Instance;

    private static MultiplayerManager Room => MultiplayerManager.Instance;

    /// <param name="state">The master client's serialised table. It replaces an older one that still waits.</param>
    /// <param name="seed">The seed of the random draws at the new table.</param>
    /// <param name="draws">The number of random draws already made with this seed.</param>
    public void Begin(byte[] state, int seed, int draws)
    {
        Game.HoldMoves();
        routine?.Stop();
        routine = Room.StartRoutine(WaitForIdleBeforeRestoringGameStateCoroutine(state, seed, draws));
    }

    private static IEnumerator WaitForIdleBeforeRestoringGameStateCoroutine(byte[] state, int seed, int draws)
    {
        if (!Game.IsIdle())
        {
            HxDebug.Log("Waiting for idle state before restoring");
            // A card may wait for ever for a player's choice: cancel it after a while.
            var (patience, isCalledOff) = (PatienceWithCards, false);
            while (!Game.IsIdle())
            {
                yield return null;
                patience -= World.Current.Clock.Delta;
                if (patience > 0f) continue;
                NotificationCenter.Post(NotificationType.CancelledAction);
                // If the table is still busy although the card in progress was cancelled, stop the whole hand.
                if (isCalledOff) Game.StopHand();
                (patience, isCalledOff) = (PatienceWithCards, true);
            }
        }

        HxDebug.Log("Restoring game state");
        Room.gameStateManager.DoneWaiting();
        Game.Table.DeserializeFromNetwork(state);
        if (Game.Table.IsInDoubt)
        {
            Room.LeaveTableInDoubt();
            yield break;
        }

        RandomSingleton.Instance.SetSeed(seed, draws);
        if (Room.IsWaitingForApprovalOfAction)
        {
            Room.Approval.ForgetWaiting();
            NotificationBanner.Say("multiplayer.reconnected.text");
        }

        if (Room.Stay.Phase == StayPhase.CatchingUp)
        {
            Room.Stay.MoveTo(StayPhase.Playing);
            Room.TellStack();
        }

        MenuManager.throbbler.StopReconnecting();
        Game.NextMove(isRestoringState: true);
    }
}

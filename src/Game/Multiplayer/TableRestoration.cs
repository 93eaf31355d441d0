using System.Collections;

namespace Faceoff.GameCore.Multiplayer;

/// <summary>Resync: puts the master client's table in the place of this client's, as soon as nothing moves there, and goes on with the hand from that.</summary>
internal sealed class TableRestoration
{
    private const float PatienceWithCards = 5f;

    private Routine? routine;

    /// <summary>A new table is here, but the old one is not at rest yet.</summary>
    public bool IsUnderWay => routine is { IsRunning: true };

    private static GameController Game => GameController.Instance;

    private static MultiplayerManager Room => MultiplayerManager.Instance;

    /// <param name="state">The master client's table. If there is one on its way already, this one is newer.</param>
    /// <param name="seed">What it draws with from there on.</param>
    /// <param name="draws">How often it has done so already.</param>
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
            // A card may wait for a choice that was made on the table that is gone.
            var (patience, isCalledOff) = (PatienceWithCards, false);
            while (!Game.IsIdle())
            {
                yield return null;
                patience -= World.Current.Clock.Delta;
                if (patience > 0f) continue;
                NotificationCenter.Post(NotificationType.CancelledAction);
                // What goes on even then never ends.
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

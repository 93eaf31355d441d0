using System.Collections;
using Faceoff.Online.Protocol.Rooms;
using Faceoff.Utils.EnumHelpers;
using EventCode = Faceoff.GameCore.Multiplayer.MultiplayerManager.EventCode;

namespace Faceoff.GameCore.Multiplayer;

/// <summary>
/// Host migration: when the master client is gone, another member takes over, with the seats' order, the bots, and the last word. Before that it plays, like everybody
/// else, what the old one has still told, so that all are at the same table then.
/// </summary>
internal sealed class Succession
{
    /// <summary>Seconds that a new master client waits for a table of its own to fit what the old one has told.</summary>
    private const float PatienceWithOldMC = 3f;

    private Routine? routine;

    /// <summary>The room has chosen this client for its master client, but it doesn't lead yet.</summary>
    public bool IsUnderWay => routine is { IsRunning: true };

    private static GameController Game => GameController.Instance;

    private static MultiplayerManager Room => MultiplayerManager.Instance;

    /// <summary>
    /// Others play here, and this client, which has no seat yet, can't lead them. The first in the list is the old master client, who may not have
    /// been reported gone.
    /// </summary>
    private static bool HasTableWithoutThisClient => PlayerData.connectionData.isLateJoin && Room.HumanPlayersPlayingIds.Skip(1).Any(IsOtherHere);

    /// <summary>The master client was the only one to wait with, and has done nothing or has gone.</summary>
    private static bool IsLeftAlone => Room is { Stay.Phase: StayPhase.Gathering, Client.Room.PlayerCount: 1 };

    public void Begin() => routine = Room.StartRoutine(Succeed());

    public void CallOff() => routine?.Stop();

    /// <summary>
    /// Nobody else is there: all had lost the line, one after the other. Whoever is back first goes on with the table as the last of them left it, in the
    /// middle of the hand, which nobody can call off by cutting the line.
    /// </summary>
    public static void ResumeTable()
    {
        if (Room.HumanPlayersPlayingIds.Any(IsOtherHere))
        {
            // The next one, who knows the table, leads it then. The place is kept for another try.
            Room.Client!.Disconnect();
            return;
        }

        if (!Room.IsSeatListForTable || Room.GetRoomProperty(EnumSub.room.TableState) is not byte[] state)
        {
            Room.GiveUpOldPlace();
            return;
        }

        MenuManager.Instance.OnStartingGame();
        MenuManager.throbbler.Hide();
        Game.SetupMultiplayerTable(Room.InitialTableSetup);
        Room.Stay.MoveTo(StayPhase.CatchingUp);
        if (!Game.Table.DeserializeFromNetwork(state))
        {
            Room.LeaveTableInDoubt();
            return;
        }

        Room.Stay.MoveTo(StayPhase.Playing);
        DescribeTable();
        StateManager.Instance.ClearPreviousStatesAndSet(StateManager.State.Play);
        Game.HandleBotsOnMcChangeByMC();
        // Whoever has gone since has seen the end of such a hand, and it stays the same.
        if (Game.Table.IsBettingOver || (Game.Table.IsInRiverOrFaceoff && Game.Table.IsRoundOver()))
            Room.RollCall.OnSettled([.. from player in Game.Table select player.ActorId]);
        if (Game.Table.getPot().Amount > 0) Game.NextMove(isRestoringState: true);
        else Game.InterruptHandWithNewHand();
    }

    private static bool IsOtherHere(int actorId) => actorId != Room.LocalActorId && Room.IsHere(actorId);

    private IEnumerator Succeed()
    {
        for (var patience = PatienceWithOldMC; Room.HasWordOfOldMC && patience > 0f;)
        {
            yield return null;
            // What was told after a card fits only once that is done.
            if (EventQueue.IsWaitingForOthers && !GameController.IsCardOrAbilityActing) patience -= World.Current.Clock.Delta;
        }

        // A move is played a frame after it was told.
        yield return null;
        yield return null;
        routine = null;
        HxDebug.Log("**** Becoming Master Client ****");
        if (Room.isGameStarted) TakeOverTable();
        else if (Room.Stay.Phase == StayPhase.ComingBack) ResumeTable();
        else if (HasTableWithoutThisClient) Room.LookForAnotherRoom();
        // At a cash table others may play already, elsewhere.
        else if (IsLeftAlone && MenuManager.Instance.currentTableData!.type == TableType.CashGame) Room.LeaveSilentRoom();
        else StartOver();
    }

    private static void TakeOverTable()
    {
        var isOutOfStep = Room.gameStateManager.IsWaitingForForcedGameState;
        DescribeTable();
        Room.Stay.MoveTo(StayPhase.Playing);
        // The hand may have come to a new move while this client got ready.
        Room.Approval.NoteSwitch();
        Room.ForgetOldMC();
        Room.RaiseEvent(EventCode.MasterClientChanged);
        Room.Approval.ApproveOwn();
        Game.TakeLead(isOutOfStep);
    }

    /// <summary>
    /// Has the room say of the table what is so here. The old master client can have written anything, or given somebody a seat and not lived to start the
    /// hand: that player waits again.
    /// </summary>
    private static void DescribeTable()
    {
        Room.ActorIdWithHeroSelectionOrderedListByMC =
        [
            .. Game.Table.Select(static player => new ActorIdWithHeroSelection(player.ActorId, player.heroIndex, false)),
            .. Room.ActorIdWithHeroSelectionOrderedListByMC.Where(static entry => Room.IsHere(entry.actorId) && MultiplayerManager.SeatedPlayer(entry.actorId) is null)
                .Select(static entry => entry with { isLateJoin = true }),
        ];
        Room.AddToRoomProperties(EnumSub.room.IsWaitingForPlayers, false);
        Room.AddToRoomProperties(EnumSub.room.TableNumber, Game.Table.tableData.tableNumber);
    }

    /// <summary>There is no table yet, or nobody is left who has a seat: those who are here begin among themselves.</summary>
    private static void StartOver()
    {
        HxDebug.Log("Table is not yet initiated and I was chosen MC changed...");
        // The room waits for players as long as it would have with the first master client, whose clock may be off. Whoever is alone gives others a chance to come.
        float? timeLeft = IsLeftAlone ? null : Math.Clamp((int)PlayersRoomConectionManager.CalculateTimeLeft(), 0, MultiplayerManager.TimeOutToSatrtGame);
        if (PlayerData.connectionData.isLateJoin) Room.RaiseEvent(EventCode.LateJoinerBecameMC);
        Room.Stay.MoveTo(StayPhase.Gathering);
        Room.Gathering.JustCreatedRoomByMC(timeLeft);
    }
}

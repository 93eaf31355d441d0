using System.Collections;
using Faceoff.Online.Protocol.Rooms;
using Faceoff.Utils.EnumHelpers;
using EventCode = Faceoff.GameCore.Multiplayer.MultiplayerManager.EventCode;

namespace Faceoff.GameCore.Multiplayer;

/// <summary>
/// Host migration: makes this client the new master client after the old one has left. It takes over the seat list, the bots and the approval of moves. Before
/// that it processes the old master client's last events, as all others do, so that all have the same table.
/// </summary>
internal sealed class Succession
{
    /// <summary>The longest time in seconds in which a new master client processes the last events of the old one.</summary>
    private const float PatienceWithOldMC = 3f;

    private Routine? routine;

    /// <summary>Whether the service has chosen this client as the new master client, but it has not taken over yet.</summary>
    public bool IsUnderWay => routine is { IsRunning: true };

    private static GameController Game => GameController.Instance;

    private static MultiplayerManager Room => MultiplayerManager.Instance;

    /// <summary>
    /// Whether this client still waits for a seat while other players are at the table. Ignores the first player in the seat list: this may be the old master
    /// client, who is not reported as gone yet.
    /// </summary>
    private static bool HasTableWithoutThisClient => PlayerData.connectionData.isLateJoin && Room.HumanPlayersPlayingIds.Skip(1).Any(IsOtherHere);

    /// <summary>Whether this client is alone in a room whose table was never set up.</summary>
    private static bool IsLeftAlone => Room is { Stay.Phase: StayPhase.Gathering, Client.Room.PlayerCount: 1 };

    public void Begin() => routine = Room.StartRoutine(Succeed());

    public void CallOff() => routine?.Stop();

    /// <summary>
    /// Resumes a tournament in which all players were disconnected. The first to reconnect goes on with the table that the room has stored, in the middle of
    /// the hand: otherwise players could call off a hand by cutting their connections.
    /// </summary>
    public static void ResumeTable()
    {
        if (Room.HumanPlayersPlayingIds.Any(IsOtherHere))
        {
            // This client has lost its table, but other players may still have theirs: disconnect, so that one of them becomes master client.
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
        // After the last bet, a disconnect must no longer cost a player the pot: count all players as present.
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
            // Don't count the time in which a card acts, as later events wait for the card.
            if (EventQueue.IsWaitingForOthers && !GameController.IsCardOrAbilityActing) patience -= World.Current.Clock.Delta;
        }

        // Wait for the last approved move: it takes effect a frame after its event.
        yield return null;
        yield return null;
        routine = null;
        HxDebug.Log("**** Becoming Master Client ****");
        if (Room.isGameStarted) TakeOverTable();
        else if (Room.Stay.Phase == StayPhase.ComingBack) ResumeTable();
        else if (HasTableWithoutThisClient) Room.LookForAnotherRoom();
        // Alone at a cash table: look for another room, in which others may already play.
        else if (IsLeftAlone && MenuManager.Instance.currentTableData!.type == TableType.CashGame) Room.LeaveSilentRoom();
        else StartOver();
    }

    private static void TakeOverTable()
    {
        var isOutOfStep = Room.gameStateManager.IsWaitingForForcedGameState;
        DescribeTable();
        Room.Stay.MoveTo(StayPhase.Playing);
        // Note again at which move the master client changed: the hand may have gone on since the old master client left.
        Room.Approval.NoteSwitch();
        Room.ForgetOldMC();
        Room.RaiseEvent(EventCode.MasterClientChanged);
        Room.Approval.ApproveOwn();
        Game.TakeLead(isOutOfStep);
    }

    /// <summary>
    /// Writes the seat list and other properties of the room anew from this client's table, as the old master client may have written false values.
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

    /// <summary>Begins to set up a new table with all members, as there is none yet, or all players of the old one have left.</summary>
    private static void StartOver()
    {
        HxDebug.Log("Table is not yet initiated and I was chosen MC changed...");
        // Continue the first master client's wait for players. If all others left before the first hand, start the full wait again.
        float? timeLeft = IsLeftAlone ? null : Math.Clamp((int)PlayersRoomConectionManager.CalculateTimeLeft(), 0, MultiplayerManager.TimeOutToSatrtGame);
        if (PlayerData.connectionData.isLateJoin) Room.RaiseEvent(EventCode.LateJoinerBecameMC);
        Room.Stay.MoveTo(StayPhase.Gathering);
        Room.Gathering.JustCreatedRoomByMC(timeLeft);
    }
}

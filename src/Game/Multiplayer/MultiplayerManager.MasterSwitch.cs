using System.Collections;
using Faceoff.Online.Protocol.Rooms;
using Faceoff.Utils.EnumHelpers;

namespace Faceoff.GameCore.Multiplayer;

/// <content>
/// When the master client is gone, another member takes over: the seats' order, the bots, and the last word. Before that it plays, like everybody
/// else, what the old one has still told, so that all are at the same table then.
/// </content>
public sealed partial class MultiplayerManager
{
    /// <summary>Seconds that a new master client waits for a table of its own to fit what the old one has told.</summary>
    private const float PatienceWithOldMC = 3f;

    private Routine? succession;

    /// <summary>The master client has changed, and the hand has not come to a new move since.</summary>
    public bool hasJustSwitchedMC => Approval.HasJustSwitchedMC;

    /// <summary>The room has chosen this client for its master client, but it doesn't lead yet.</summary>
    internal bool IsSucceeding => succession is { IsRunning: true };

    private bool HasWordOfOldMC =>
        restoration.IsUnderWay || (GameController.Instance.pokerTable is { } table && gameStateManager.HasTableToCompare(table.moveCount)) || eventQueue.HasWordOfMC;

    /// <summary>
    /// Others play here, and this client, which has no seat yet, can't lead them. The first in the list is the old master client, who may not have
    /// been reported gone.
    /// </summary>
    private bool HasTableWithoutThisClient =>
        Connection.isLateJoin && HumanPlayersPlayingIds.Skip(1).Any(id => id != LocalActorId && IsHere(id));

    private void OnMasterClientSwitched(RoomPlayer newMasterClient)
    {
        HxDebug.Log(":::::::::::::::: ON MASTER CLIENT SWITCHED ::::::::::::::::::::::::");
        HxDebug.LogSF("playerID: {0}   , new MC ID: {1}", LocalActorId, newMasterClient.ActorNumber);
        Approval.NoteSwitch();
        waitingRoom.OnWordOfMC();
        succession?.Stop();
        if (newMasterClient == Client!.LocalPlayer) succession = StartRoutine(Succeed());
        // The old one may have gone before it knew of the newcomer, who would wait for a seat for ever.
        else if (Connection.isLateJoin && playersRoomConectionManager.CurrentState == TableState.WaitingForLocalPlayerCustomData) SendCustomPlayerData();
    }

    private IEnumerator Succeed()
    {
        for (var patience = PatienceWithOldMC; HasWordOfOldMC && patience > 0f;)
        {
            yield return null;
            if (EventQueue.IsWaitingForOthers) patience -= Clock.Delta;
        }

        // A move is played a frame after it was told.
        yield return null;
        yield return null;
        succession = null;
        HxDebug.Log("**** Becoming Master Client ****");
        if (isGameStarted) TakeOverTable();
        else if (Connection.isQuickJoiner) ResumeTable();
        else if (HasTableWithoutThisClient) LookForAnotherRoom();
        else StartOver();
    }

    /// <summary>There is no table yet, or nobody is left who has a seat: those who are here begin among themselves.</summary>
    private void StartOver()
    {
        HxDebug.Log("Table is not yet initiated and I was chosen MC changed...");
        if (Connection.isLateJoin) RaiseEvent(EventCode.LateJoinerBecameMC);
        Connection.isLateJoin = false;
        // The room waits for players as long as it would have with the first master client, whose clock may be off.
        JustCreatedRoomByMC(Math.Clamp((int)PlayersRoomConectionManager.CalculateTimeLeft(), 0, TimeOutToSatrtGame));
    }

    private void TakeOverTable()
    {
        var game = GameController.Instance;
        var isOutOfStep = gameStateManager.IsWaitingForForcedGameState;
        // The old master client may have given somebody a seat and not lived to start the hand: that player waits again.
        ActorIdWithHeroSelectionOrderedListByMC =
        [
            .. game.Table.Select(static player => new ActorIdWithHeroSelection(player.ActorId, player.heroIndex, false)),
            .. ActorIdWithHeroSelectionOrderedListByMC.Where(entry => IsHere(entry.actorId) && SeatedPlayer(entry.actorId) is null)
                .Select(static entry => entry with { isLateJoin = true }),
        ];
        // The hand may have come to a new move while this client got ready.
        Approval.NoteSwitch();
        ForgetOldMC();
        RaiseEvent(EventCode.MasterClientChanged);
        Approval.ApproveOwn();
        game.TakeLead(isOutOfStep);
    }

    /// <summary>
    /// Nobody else is there: all had lost the line, one after the other. Whoever is back first goes on with the table as the last of them left it, in the
    /// middle of the hand, which nobody can call off by cutting the line.
    /// </summary>
    private void ResumeTable()
    {
        if (HumanPlayersPlayingIds.Any(id => id != LocalActorId && IsHere(id)))
        {
            // The next one, who knows the table, leads it then. The place is kept for another try.
            Client!.Disconnect();
            return;
        }

        if (GetRoomProperty(EnumSub.room.TableState) is not byte[] state || InitialTableSetup is not { } setup)
        {
            LeaveNetworkRoomThen(WayBack.TellThatPlaceIsGone);
            return;
        }

        var game = GameController.Instance;
        MenuManager.Instance.OnStartingGame();
        MenuManager.throbbler.Hide();
        game.SetupMultiplayerTable(setup);
        isGameStarted = true;
        if (!game.Table.DeserializeFromNetwork(state))
        {
            LeaveTableInDoubt();
            return;
        }

        Connection.isQuickJoiner = false;
        StateManager.Instance.ClearPreviousStatesAndSet(StateManager.State.Play);
        game.HandleBotsOnMcChangeByMC();
        if (game.Table.getPot().Amount > 0) game.NextMove(isRestoringState: true);
        else game.InterruptHandWithNewHand();
    }

    /// <summary>What has not fitted this client's table is void.</summary>
    private void ForgetOldMC()
    {
        gameStateManager.ForgetTables();
        eventQueue.ForgetMC();
    }
}

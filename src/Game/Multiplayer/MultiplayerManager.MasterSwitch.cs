using Faceoff.Online.Protocol.Rooms;

namespace Faceoff.GameCore.Multiplayer;

/// <content>When the master client is gone, another member takes over: the seats' order, the bots, and the last word.</content>
public sealed partial class MultiplayerManager
{
    /// <summary>The master client has changed, and the hand has not come to a new move since.</summary>
    public bool hasJustSwitchedMC { get; set; }

    private void OnMasterClientSwitched(RoomPlayer newMasterClient)
    {
        HxDebug.Log(":::::::::::::::: ON MASTER CLIENT SWITCHED ::::::::::::::::::::::::");
        HxDebug.LogSF("playerID: {0}   , new MC ID: {1}", LocalActorId, newMasterClient.ActorNumber);
        hasJustSwitchedMC = true;
        approvedSinceSwitch.Clear();
        if (newMasterClient != Client!.LocalPlayer)
        {
            // The old one may have gone before it knew of the newcomer, who would wait for a seat for ever.
            if (Connection.isLateJoin && playersRoomConectionManager.CurrentState == TableState.WaitingForLocalPlayerCustomData) SendCustomPlayerData();
            return;
        }

        HxDebug.Log("**** Becoming Master Client ****");
        if (Connection.isLateJoin) OpenRoomAnewByLateJoiner();
        else if (isGameStarted) TakeOverTable();
        else
        {
            HxDebug.Log("Table is not yet initiated and I was chosen MC changed...");
            TakeOverWait();
        }
    }

    /// <summary>Nobody is left who has a seat: the late joiners begin among themselves.</summary>
    private void OpenRoomAnewByLateJoiner()
    {
        HxDebug.Log("Late Join MC...");
        TakeOverWait();
        RaiseEvent(EventCode.LateJoinerBecameMC);
        playersRoomConectionManager.playersReadyToStart = 0;
        var list = new List<ActorIdWithHeroSelection>();
        foreach (var (actorId, hero) in LateJoinedPlayerIdsToHeroDictionary)
        {
            if (actorId == LocalActorId)
            {
                list.Insert(0, new(actorId, hero, false));
                continue;
            }

            list.Add(new(actorId, hero, false));
            playersRoomConectionManager.playersReadyToStart++;
        }

        ActorIdWithHeroSelectionOrderedListByMC = [.. list];
    }

    private void TakeOverTable()
    {
        var game = GameController.Instance;
        ActorIdWithHeroSelectionOrderedListByMC =
        [
            .. game.Table.Select(static player => new ActorIdWithHeroSelection(player.ActorId, player.heroIndex, false)),
            .. ActorIdWithHeroSelectionOrderedListByMC.Where(static entry => entry.isLateJoin),
        ];
        game.localIndexAsFoundOnMC = 0;
        gameStateManager.tableStates.Clear();
        ForgetQuestionsToOldMC();
        RaiseEvent(EventCode.MasterClientChanged);
        ApproveOwnActions();
        var settled = new List<string>();
        game.HandleBotsOnMcChangeByMC(ref settled);
    }

    /// <summary>Moves that others have asked the old master client to approve: it may have done so, and if not, they ask again.</summary>
    private void ForgetQuestionsToOldMC()
    {
        for (var left = eventQueue.Count; left > 0; left--)
        {
            var call = eventQueue.Dequeue();
            if (call.Code != EventCode.ValidatePlayerAction) eventQueue.Enqueue(call);
        }
    }

    /// <summary>
    /// This client has made its moves already, or makes them as soon as they are approved; the others have yet to hear of them. What the old
    /// master client has approved is on its way to everybody.
    /// </summary>
    private void ApproveOwnActions()
    {
        foreach (var action in actionsWaitingForApproval.ToArray())
        {
            var message = new PlayerActionMessage(LocalActorId, action);
            if (eventQueue.Any(call => message.Equals(call.content))) continue;
            HxDebug.Log("[MC Switch] Resending my action to the Others");
            RaiseEvent(EventCode.ApprovedPlayerAction, message.ToBytes());
            actionsWaitingForApproval.Remove(action);
        }
    }

    /// <summary>The room waits for players as long as it would have with the first master client.</summary>
    private void TakeOverWait() => waitLeftBySomebodyElse = Math.Clamp((int)CalculateTimeLeft(), 0, TimeOutToSatrtGame);

    private void OnMasterClientChanged()
    {
        if (!isGameStarted) return;
        GameController.Instance.localIndexAsFoundOnMC = GameController.GetLocalIndexAsFoundOnMasterClient(ActorIdOrderedListAsOnMC);
        foreach (var action in actionsWaitingForApproval)
        {
            HxDebug.Log("Resending my action to new MC");
            RaiseEvent(EventCode.ValidatePlayerAction, action);
        }
    }
}

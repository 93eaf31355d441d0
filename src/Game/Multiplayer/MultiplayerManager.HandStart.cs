namespace Faceoff.GameCore.Multiplayer;

/// <content>How a hand begins: the master client starts it, and everybody else hears of it.</content>
public sealed partial class MultiplayerManager
{
    /// <summary>Starts the first hand, once.</summary>
    public void StartGameByMC()
    {
        if (isGameStarted) return;
        HxDebug.Log("Starting Game...");
        AnalyticsManager.Instance.LevelStart();
        Stay.MoveTo(StayPhase.Playing);
        GameController.Instance.NewGame(null);
    }

    /// <summary>Starts a hand on the other clients, with the table as it is now.</summary>
    public void NotifyMatchStart()
    {
        // However many draws and checks each client has behind it: from here on all draw alike.
        RandomSingleton.Instance.SetSeed(Seed);
        var state = GameController.Instance.Table.SerializeForNetwork();
        KeepTable(state);
        Declare(EventCode.StartMatch, state);
        // Until then it is the last hand that counts.
        (Approval, RollCall) = (new(), new(HandsPaid));
    }

    /// <summary>The master client has started a hand. Who leads since then may still be at the one before, and start this one again.</summary>
    private void OnStartMatch(byte[] pokerTableState, EventCall call)
    {
        OnStartMatch(pokerTableState, call.seed, call.handsPaid);
        if (Client?.Room?.MasterClient?.ActorNumber != call.senderid) GameController.Instance.pokerTable?.Ledger.OnLeadChanged();
    }

    /// <summary>The master client starts a hand. A client's first one opens the table.</summary>
    /// <param name="pokerTableState">The master client's table; none when that comes later.</param>
    /// <param name="seed">What the hand's draws begin with.</param>
    /// <param name="handsPaid">How many hands the table has paid before it.</param>
    public void OnStartMatch(byte[]? pokerTableState, int seed, int handsPaid)
    {
        HxDebug.Log("Received EventCode.StartMatch");
        // What a card still writes as it ends belongs to the hand that is over: a new one leaves nothing to wait for.
        NotificationCenter.Post(NotificationType.CancelledAction);
        GameController.Instance.StopHand();
        (Approval, RollCall) = (new(), new(handsPaid));
        gameStateManager.ForgetTables();
        if (!isGameStarted)
        {
            JoinGame(pokerTableState, seed);
            return;
        }

        RandomSingleton.Instance.SetSeed(seed);
        GameController.Instance.StartMatch(pokerTableState);
    }

    /// <summary>Takes part in the room's game from this hand on, if there is a seat.</summary>
    private void JoinGame(byte[]? pokerTableState, int seed)
    {
        if (!IsSeatListForTable) return;
        // Who was there in time has heard that everybody has a hero. Whoever hasn't came later, whatever the seat list says by now.
        if (!Connection.HasWaitedForLastPlayer)
        {
            var hasHero = playersRoomConectionManager.CurrentState == TableState.WaittingForLastPlayerFavoriteHero;
            if (!hasHero) return;
            if (!Connection.isLateJoin) Stay.MoveTo(StayPhase.WaitingForSeat);
            playersRoomConectionManager.OnWaitedForLastPlayerToGetHeroApproved();
        }

        playersRoomConectionManager.FinishSetup();
        var game = GameController.Instance;
        if (game.pokerTable is null) return;
        RandomSingleton.Instance.SetSeed(seed);
        if (pokerTableState is null)
        {
            Stay.MoveTo(StayPhase.CatchingUp);
            StateManager.Instance.ClearPreviousStatesAndSet(StateManager.State.Play);
            return;
        }

        // Later hands of a tournament have dearer blinds.
        if (Stay.Phase == StayPhase.Gathering && Table.HandsBefore(pokerTableState) > 0)
        {
            HxDebug.LogWarning("The master client's first hand can't be hand " + Table.HandsBefore(pokerTableState));
            LeaveTableInDoubt();
            return;
        }

        Stay.MoveTo(StayPhase.Playing);
        game.NewGame(pokerTableState);
        AnalyticsManager.Instance.LevelStart();
    }
}

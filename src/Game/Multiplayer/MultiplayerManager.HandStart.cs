namespace Faceoff.GameCore.Multiplayer;

/// <content>The start of a hand: the master client starts it, and sends the others its table.</content>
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
        // All clients begin the hand with the room's seed, however many random draws each has made before.
        RandomSingleton.Instance.SetSeed(Seed);
        var state = GameController.Instance.Table.SerializeForNetwork();
        KeepTable(state);
        Declare(EventCode.StartMatch, state);
        // Replace these objects only after `Declare`, which needs those of the last hand to work out the local player's chips.
        (Approval, RollCall) = (new(), new(HandsPaid));
    }

    /// <summary>Handles the start of a hand. If the master client has changed meanwhile, the new one may start this hand again.</summary>
    private void OnStartMatch(byte[] pokerTableState, EventCall call)
    {
        OnStartMatch(pokerTableState, call.seed, call.handsPaid);
        if (Client?.Room?.MasterClient?.ActorNumber != call.senderid) GameController.Instance.pokerTable?.Ledger.OnLeadChanged();
    }

    /// <summary>Begins a hand that the master client has started; the first one sets up the table.</summary>
    /// <param name="pokerTableState">The master client's serialised table; null if it follows later.</param>
    /// <param name="seed">The seed of the hand's random draws.</param>
    /// <param name="handsPaid">The number of earlier hands whose pot was paid at this table.</param>
    public void OnStartMatch(byte[]? pokerTableState, int seed, int handsPaid)
    {
        HxDebug.Log("Received EventCode.StartMatch");
        // Cancel the last hand's action cards now: they may send Stop commands through `Approval`, which is replaced below.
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

    /// <summary>Joins the game in the current hand, if the seat list has a seat for the local player.</summary>
    private void JoinGame(byte[]? pokerTableState, int seed)
    {
        if (!IsSeatListForTable) return;
        // A client that has not waited until all players had a hero counts as a late joiner, whatever the seat list says.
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

        // After the players have gathered, the first hand begins: a table state that counts earlier hands can't be true.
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

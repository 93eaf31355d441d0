using Faceoff.Utils.EnumHelpers;

namespace Faceoff.GameCore.Multiplayer;

/// <summary>
/// Sees a new room through to its first hand: the players gather, each has the hero approved, the last one says so, the master client adds
/// the bots, and everybody builds the table.
/// </summary>
public sealed class PlayersRoomConectionManager
{
    private FSMSystem<HeroSelectorTransition, TableState> fsm = null!;

    public PlayersRoomConectionManager() => InitFSM();

    public enum HeroSelectorTransition
    {
        NULL = 0,
        AllPlayersConnected = 1,
        LocalPlayerDataRecived = 2,
        AllPlayersFavoriteHeroesRecived = 3,
    }

    public TableState CurrentState => fsm.CurrentStateID;

    /// <summary>The other humans who are ready, as the master client has heard.</summary>
    public byte playersReadyToStart { get; set; }

    private static MultiplayerManager Room => MultiplayerManager.Instance;
    private static ConnectionData Connection => PlayerData.connectionData;
    private static TableAvatar LocalAvatar => GameController.Instance.avatars[0];

    /// <summary>Every human has a hero, and there are no bots yet.</summary>
    private static bool HaveAllHeroes => Room.ActualSelectedHeroCountNoLateJoiners == Room.HumanPlayersPlayingIds.Length;

    /// <summary>Seconds until the room's first master client stops waiting for players.</summary>
    public static float CalculateTimeLeft()
    {
        // Whoever opens a room can write anything there, also what is no time at all.
        double created = Room.GetRoomProperty(EnumSub.room.CreationTime) as long? ?? 0;
        return (float)(((created - World.Current.Clock.UtcNow.Ticks) / TimeSpan.TicksPerSecond) + MultiplayerManager.TimeOutToSatrtGame);
    }

    /// <summary>Begins anew, for a new room.</summary>
    public void InitFSM()
    {
        playersReadyToStart = 0;
        fsm = new("HeroSelectorDialog") { isDebug = true };
        Add(TableState.WaitingForPlayersToConnect, HeroSelectorTransition.AllPlayersConnected, TableState.WaitingForLocalPlayerCustomData);
        Add(TableState.WaitingForLocalPlayerCustomData, HeroSelectorTransition.LocalPlayerDataRecived, TableState.WaittingForLastPlayerFavoriteHero);
        Add(TableState.WaittingForLastPlayerFavoriteHero, HeroSelectorTransition.AllPlayersFavoriteHeroesRecived, TableState.PlayingGame);
        fsm.AddState(new(TableState.PlayingGame));
    }

    public void AllPlayersConnectedSendCustomPlayerData()
    {
        fsm.PerformTransition(HeroSelectorTransition.AllPlayersConnected);
        HeroApproval.SendCustomPlayerData();
    }

    public void ApprovedPlayerCustomData(byte hero)
    {
        LocalAvatar.HeroIndex = hero;
        fsm.PerformTransition(HeroSelectorTransition.LocalPlayerDataRecived);
    }

    /// <summary>Whoever is approved last knows it from the seat list, and tells.</summary>
    public void CheckIfLastPlayer(byte hero)
    {
        HxDebug.LogSF(
            "Check If last Player. Selected Hero Count: {0} vs Human Players: {1} && HeroIndex: {2} vs Avatar.HeroIndex: {3}",
            Room.ActualSelectedHeroCountNoLateJoiners, Room.HumanPlayersPlayingIds.Length, hero, LocalAvatar.HeroIndex);
        if (!HaveAllHeroes || hero != LocalAvatar.HeroIndex) return;
        HxDebug.Log("Was Last Player.");
        if (Room.IsMasterClient) OnWaitedForLastPlayerToGetHeroApproved();
        else Room.SendLastPlayerDataWasApproved();
    }

    /// <summary>Whoever the others have waited for is gone: the last one may have been approved already.</summary>
    public void CheckIfLastPlayerByMC()
    {
        if (CurrentState != TableState.WaittingForLastPlayerFavoriteHero) return;
        CheckIfLastPlayer(Room.Client!.LocalPlayer.Properties.GetValueOrDefault(EnumSub.player.Hero) as byte? ?? 0);
    }

    public void OnWaitedForLastPlayerToGetHeroApproved()
    {
        // Two players who were approved at the same moment both take themselves for the last; who is not approved yet has come too late; and whoever has
        // resumed a table never saw its set-up through.
        if (CurrentState != TableState.WaittingForLastPlayerFavoriteHero || Room.isGameStarted) return;
        // Somebody may have said so of the set-up that a lost master client had begun. In this one the player has yet to be approved.
        if (Room.IsMasterClient && !HaveAllHeroes) return;
        if (Room.IsMasterClient)
        {
            var names = new List<string>();
            var buyIns = new List<int>();
            Room.GenerateBotsByMC(names, buyIns);
            SetupRoomProperties([.. names], [.. buyIns]);
            CheckIfCanFinish();
            FinishSetup();
        }
        else
        {
            CheckIfCanFinish();
        }

        Connection.LastJoinedRoom = Room.Client!.Room!.Name;
        Connection.LastJoinedTableNumber = MenuManager.Instance.currentTableData!.tableNumber;
    }

    public void CheckIfCanFinish()
    {
        var heroes = Room.ActualSelectedHeroCountNoLateJoiners;
        HxDebug.LogSF("Check if Can Finish :- Chosen Heroes: {0}  // Including Bots", heroes);
        if (!Connection.isLateJoin && (heroes != MultiplayerManager.MaxPlayersInRoom || Room.isGameStarted)) return;
        fsm.PerformTransition(HeroSelectorTransition.AllPlayersFavoriteHeroesRecived);
        if (Room.IsMasterClient) Room.SendLastPlayerDataWasApproved();
        else if (!Connection.isLateJoin) Room.ReadyToStartGame();
    }

    /// <summary>Goes to the table, once.</summary>
    public void FinishSetup()
    {
        HxDebug.LogSF("Finish Setup :- Current State: {0} Game Started: {1} ", CurrentState, Room.isGameStarted);
        if (CurrentState != TableState.PlayingGame || Room.isGameStarted) return;
        MenuManager.Instance.OnStartingGame();
        MenuManager.throbbler.HideForTable();
        GameController.Instance.SetupMultiplayerTable(Room.InitialTableSetup);
        if (Room.IsMasterClient) Room.StartGameByMC();
    }

    public void IncrementPlayersReadyToStart()
    {
        // They may be ready for the game of a master client who is gone.
        if (CurrentState != TableState.PlayingGame) return;
        playersReadyToStart++;
        if (playersReadyToStart == Room.HumanPlayersPlayingIds.Length - 1) Room.StartGameByMC();
    }

    /// <summary>Plans the table for all.</summary>
    private static void SetupRoomProperties(string[] botNames, int[] botBuyIns)
    {
        var seed = GameController.GetNonZeroRandomSeed();
        Room.AddToRoomProperties(EnumSub.room.InitialTableSetup, new Dictionary<string, object?>
        {
            [EnumSub.room.BotBuyIns] = botBuyIns,
            [EnumSub.room.BotNames] = botNames,
            [EnumSub.room.DealerPos] = World.Current.Random.Next(MultiplayerManager.MaxPlayersInRoom),
            [EnumSub.room.TableNumber] = MenuManager.Instance.currentTableData!.tableNumber,
            [EnumSub.room.Seed] = seed,
        });
        Room.AddToRoomProperties(EnumSub.room.Seed, seed);
    }

    private void Add(TableState state, HeroSelectorTransition transition, TableState next)
    {
        var from = new FSMState<HeroSelectorTransition, TableState>(state);
        from.AddTransition(transition, next);
        fsm.AddState(from);
    }
}

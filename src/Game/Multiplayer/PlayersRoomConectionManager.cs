using Faceoff.Utils.EnumHelpers;

namespace Faceoff.GameCore.Multiplayer;

/// <summary>
/// Leads a new room to its first hand: the players gather, the master client approves their heroes and adds the bots, and all clients set up the table.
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

    /// <summary>The number of other humans who have told the master client that they are ready.</summary>
    public byte playersReadyToStart { get; set; }

    private static MultiplayerManager Room => MultiplayerManager.Instance;
    private static ConnectionData Connection => PlayerData.connectionData;
    private static TableAvatar LocalAvatar => GameController.Instance.avatars[0];

    /// <summary>Whether the master client has approved all humans' heroes, but not added bots yet.</summary>
    private static bool HaveAllHeroes => Room.ActualSelectedHeroCountNoLateJoiners == Room.HumanPlayersPlayingIds.Length;

    /// <summary>Seconds until the room's first master client stops waiting for players.</summary>
    public static float CalculateTimeLeft()
    {
        // Don't trust the property: a modified client could write anything, even a value that is no time.
        double created = Room.GetRoomProperty(EnumSub.room.CreationTime) as long? ?? 0;
        return (float)(((created - World.Current.Clock.UtcNow.Ticks) / TimeSpan.TicksPerSecond) + MultiplayerManager.TimeOutToSatrtGame);
    }

    /// <summary>Goes back to the first <see cref="TableState"/>, the wait for players.</summary>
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

    /// <summary>Starts the set-up of the table if the local player's hero was the last to be approved.</summary>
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

    /// <summary>After a member was removed, sets up the table if all others have an approved hero.</summary>
    public void CheckIfLastPlayerByMC()
    {
        if (CurrentState != TableState.WaittingForLastPlayerFavoriteHero) return;
        CheckIfLastPlayer(Room.Client!.LocalPlayer.Properties.GetValueOrDefault(EnumSub.player.Hero) as byte? ?? 0);
    }

    public void OnWaitedForLastPlayerToGetHeroApproved()
    {
        // Two players may both report that all heroes are approved. After the first report, this client no longer waits for heroes: ignore the second.
        if (CurrentState != TableState.WaittingForLastPlayerFavoriteHero || Room.isGameStarted) return;
        // A new master client approves all heroes again. Until that is done, ignore players who report that all heroes are approved.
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

    /// <summary>Sets up and shows the table, unless that has already been done.</summary>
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
        // Players report that they are ready after this client has reached `PlayingGame`. An earlier report was meant for an old master client: ignore it.
        if (CurrentState != TableState.PlayingGame) return;
        playersReadyToStart++;
        if (playersReadyToStart == Room.HumanPlayersPlayingIds.Length - 1) Room.StartGameByMC();
    }

    /// <summary>Writes the table's set-up into the room's properties.</summary>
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

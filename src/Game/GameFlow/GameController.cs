namespace Faceoff.GameCore.GameFlow;

/// <summary>
/// Runs the game at the table: whose turn it is, what comes next, and what the player sees of it. Every client runs the same hand. The master
/// client, or this client if there is no room, decides what counts, starts the hands and plays the bots.
/// </summary>
public sealed partial class GameController : HxInstanceMB<GameController>
{
    /// <summary>The street of a hand, by the number of open community cards.</summary>
    public enum PokerStageType
    {
        PreFlop = 0,
        Flop = 3,
        Turn = 4,
        River = 5,
        Null = 6,
    }

    private readonly JailManager jailManager = new();

    private bool isProtectionExplained;

    public GameController() => HandRoutines = new(this);

    /// <summary>Starts the routines that a hand needs, and notices when one fails.</summary>
    internal HandRoutines HandRoutines { get; }

    public BackgroundMusic Music { get; } = new();

    /// <summary>The music that is playing.</summary>
    public SoundControl? currenMusic => Music.Tune;

    /// <summary>The ambient sound that is playing.</summary>
    public SoundControl? currentAmbience => Music.Ambience;

    /// <summary>The parent of all views of the table.</summary>
    public SceneObject gameView { get; set; } = null!;

    public Dealer dealer { get; set; } = null!;
    public HandsChooser handsChooser { get; set; } = null!;
    public ActionCardsMenu actionCardsMenu { get; set; } = null!;
    public PokerActionsPanel pokerActionsPanel { get; set; } = null!;
    public FaceoffDialog faceoffDialog => Interface.Get<FaceoffDialog>();

    /// <summary>The table; null while the player sits at none.</summary>
    public Table? pokerTable
    {
        get;
        set
        {
            field = value;
            MoneyIfAny = value is null ? null : new(value);
        }
    }

    /// <summary>The table, for code that only runs at one; throws if there is none.</summary>
    public Table Table => pokerTable ?? throw new InvalidOperationException("There is no table");

    /// <summary>Manages the money at the table; null while the player sits at none.</summary>
    internal TableMoney? MoneyIfAny { get; private set; }

    internal Payout Payout => Money.Payout;
    internal Takings Takings => Money.Takings;
    internal Stake Stake => Money.Stake;

    private TableMoney Money => MoneyIfAny ?? throw new InvalidOperationException("There is no table");

    /// <summary>The seats by seat index.</summary>
    public PlayerList? playerList => pokerTable?.GetPlayers();

    /// <summary>The views of the seats, by seat index.</summary>
    public List<TableAvatar> avatars { get; set; } = [];

    public TableAvatarExpansionManager avatarExpansionManager { get; } = new();

    /// <summary>The table's number in the catalogue of all tables.</summary>
    public int TableNumber => Table.tableData.tableNumber;

    /// <summary>The local player's index in the master client's order of the seats.</summary>
    public int localIndexAsFoundOnMC => Room.IsPlayingMultiplayer ? GetLocalIndexAsFoundOnMasterClient(Room.ActorIdOrderedListAsOnMC) : 0;

    /// <summary>The number of hands started at this table; 1 during the first.</summary>
    public int NumMatches => pokerTable?.roundCounter ?? 0;

    public bool IsFirstMatch => NumMatches == 1;

    /// <summary>The player whose turn it is.</summary>
    public Player? CurrentPlayer => pokerTable?[pokerTable.CurrentSeatIndex];

    public int CurrentPlayerActorId => CurrentPlayer!.ActorId;

    public TableAvatar CurrentPlayerAvatar => avatars[Table.CurrentSeatIndex];

    public Player LocalPlayer => Table[0];

    public TableType CurrentTableType => MenuManager.Instance.currentTableData!.type;

    public PokerStageType PokerStage => (PokerStageType)Table.getCommunityCards().CountInUse;

    /// <summary>The stage before the latest cards were opened.</summary>
    public PokerStageType PreviousPokerStage => PokerStage switch
    {
        PokerStageType.Turn => PokerStageType.Flop,
        PokerStageType.River => PokerStageType.Turn,
        _ => PokerStageType.PreFlop,
    };

    /// <summary>Whether the local player is to move.</summary>
    public bool IsLocalPlayerPlaying => pokerTable is { CurrentSeatIndex: 0 } && !LocalPlayer.IsBot && !localPlayerHasDonePokerAction;

    private static MultiplayerManager Room => MultiplayerManager.Instance;

    /// <summary>Whether this client decides for the table: as master client, or without a room.</summary>
    internal static bool LeadsTable => !Room.IsPlayingMultiplayer || Room.IsMasterClient;

    public void SetNumMatchesDuringDeserializartionOnly(int numMatches) => Table.roundCounter = numMatches;

    /// <summary>Returns a random opponent whose hole cards are all unknown to this seat; the seat's own player if there is no such opponent.</summary>
    public Player GetRandomPlayingPlayerForTell(int localSeatIndex) =>
        Table.GetGetRandomPlayingPlayerConsideringHoleCardsBeingViewedExcept(localSeatIndex);

    /// <summary>Checks who is out of chips: the local player, all opponents, or neither.</summary>
    /// <returns>-1 when the local player is out of chips, 1 when everybody else is, otherwise 0.</returns>
    public int CheckIfPlayerWonTieOrLost()
    {
        if (LocalPlayer.isBusted) return -1;
        return Table.Skip(1).All(static player => player.isBusted) ? 1 : 0;
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        if (!IsAlive) return;
        originalAvatars = [.. avatars];
        avatarExpansionManager.Init();
        this.Hear(NotificationType.ReceivedGameStateFromNetwork, OnReceivedGameStateFromNetwork);
        NotificationCenter.Post(NotificationType.LoadSounds);
        this.Hear(NotificationType.UsedActionCard, OnUsedActionCard);
        this.Hear(NotificationType.UpdatePlayersMoney, OnUpdatePlayersMoney);
        this.Hear(NotificationType.ExpandedSomeCards, OnExpandedSomeCards);
        jailManager.Init(this);
        Object.Add<TableDebugView>();
    }

    protected override void OnStart()
    {
        if (SimpleSoundManager.InstanceIfAny is not { } sounds) return;
        SoundRegistry.RegisterSounds(sounds);
        Music.Play(CommonSounds.MUSIC_MAIN);
    }

    /// <summary>Explains in a banner that nobody can change playing cards while a player is all-in, but only once in a run of the game.</summary>
    private void ExplainProtection()
    {
        if (isProtectionExplained || FTUEManager.IsInTutorial || !Table.tableData.hasActionCards) return;
        if (!Table.Any(static player => player.IsAllIn)) return;
        isProtectionExplained = true;
        NotificationBanner.Say("table.allInProtection");
    }

    protected override void OnLateUpdate() => MoneyIfAny?.Keep();

    /// <summary>Called when the player leaves the game in the background, or returns to it.</summary>
    protected override void OnPause(bool paused) => LocalNotificationsManager.Instance.ApplicationPause(paused);
}

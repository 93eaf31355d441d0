using Faceoff.Utils.EnumHelpers;

namespace Holdem;

/// <summary>One seat at the table: the local player, another human, or a bot.</summary>
public sealed partial class Player
{
    /// <summary>Actor ids from here on are bots.</summary>
    public const int BOT_OFFSET_INDEX = 2147483547;

    /// <summary>A bot is so much further than its table asks for, at most.</summary>
    private const int MostLevelsAhead = 20;

    /// <summary>The hero of a seat that nobody takes.</summary>
    private const byte NoHero = (byte)Hero.UNKNOWN;

    public string Name;
    public bool isBusted;

    /// <summary>The seat still has to act in this betting round.</summary>
    public bool isWaitingForTurn;

    /// <summary>The seat as this client counts; 0 is the local player.</summary>
    public int localSeatIndex;

    public byte heroIndex = NoHero;

    /// <summary>A card lets the seat see each next community card during this hand.</summary>
    public bool alwaysShowNextCommunityCard;

    public ActionCardsCustomBack.Type actionCardBack = ActionCardsCustomBack.Type.Normal;

    /// <summary>How long the seat is kept for a human whose connection is lost.</summary>
    public TimeBank disconnectionTimeBank = new(GameConstants.DISCONNECTION_TIME_BANK);

    /// <summary>How often the seat has sat out, as all clients count.</summary>
    public int numberOfTimeOuts;

    /// <summary>The local player has ticked that the next hand should do without him or her.</summary>
    public bool IsSitOutRequest;

    /// <summary>What is left of the running turn, as a table state told it; 0 when none did.</summary>
    public float timeLeftFromNetwork;

    public string CachedServerUserID = "";

    private int actorId;
    private int? level;
    private int? iconIndex;
    private byte shotsLeft;
    private bool _isSittingOut;
    private Table? pokerTable;

    /// <summary>How often the seat has sat out though nobody wished it, which only the player's own client knows.</summary>
    private int turnsMissed;
    private bool isWarningDue;

    public Player(string name, int buyInAmount, byte[] actionCardsCollection)
    {
        Name = string.IsNullOrEmpty(name) ? World.Current.Localisation.Get("messages.newPlayer") : name;
        Stack = new(buyInAmount);
        initialStack = ChipStack;
        this.actionCardsCollection = actionCardsCollection;
        Deck = new(actionCards);
        TopUp = new(this);
        Offer = new(this);
        Mind = new(this);
        BotAction = new(this);
    }

    public Player(string name = "", int buyInAmount = 10000)
        : this(name, buyInAmount, [])
    {
    }

    /// <summary>The actor id in the room; without a room, the seat.</summary>
    public int ActorId => MultiplayerManager.Instance.IsPlayingMultiplayer ? actorId : localSeatIndex;

    public bool IsBot => IsIdForABot(actorId);

    public bool isRemotePlayer => localSeatIndex > 0;

    /// <summary>Somebody sits here.</summary>
    public bool IsPlaying => heroIndex != NoHero;

    /// <summary>Still plays for the pot.</summary>
    public bool IsInHand => IsPlaying && !IsFolded && !isBusted;

    /// <summary>The human has left the room, or counts as gone because he or she doesn't answer any more.</summary>
    public bool hasLeft
    {
        get => field || (!IsBot && MultiplayerManager.Instance.HasLeft(actorId));
        set;
    }

    /// <summary>The human has dropped out, and the room keeps the place.</summary>
    public bool IsAway => !IsBot && MultiplayerManager.Instance.PlayerWithActorId(actorId) is { IsInactive: true };

    /// <summary>The human has dropped out and is back in the room, but without its table yet.</summary>
    public bool IsComingBack => MultiplayerManager.Instance.PlayerWithActorId(actorId)?.Properties.GetValueOrDefault(EnumSub.player.quickJoiner) is true;

    /// <summary>The human has left for good, and taken the chips along. The seat may still be there until the table is idle.</summary>
    public bool IsGone => hasLeft && !IsAway;

    /// <summary>Has chips, or all of them in the pot, and so is still in the game. Folding a hand changes nothing.</summary>
    public bool HoldsChips => IsPlaying && !isBusted && (ChipStack > 0 || IsAllIn);

    /// <summary>A human who has no chips left, and is still here.</summary>
    public bool CanBuyBackIn => IsPlaying && isBusted && !IsBot && !hasLeft;

    public bool IsDisconnected => Avatar.connection.IsDisconnected;

    /// <summary>What the player has reached; what a bot has, nobody tells.</summary>
    public int Level
    {
        get => localSeatIndex == 0
            ? PlayerData.LevelGet()
            : level ?? DrawByName(nameof(Level)).Next(1, MostLevelsAhead + 1) + (MenuManager.Instance.currentTableData?.unlockedAtLevel ?? 0);
        set => level = value;
    }

    public int IconIndex
    {
        get => localSeatIndex == 0 ? PlayerData.IconIndex : iconIndex ?? IconsManager.InstanceIfAny?.GetRandomIndex(DrawByName(nameof(IconIndex))) ?? 0;
        set => iconIndex = value;
    }

    public bool IsSittingOut
    {
        get => _isSittingOut;
        set
        {
            _isSittingOut = value;
            Avatar.SetIsSittingOut(value);
        }
    }

    /// <summary>What playing action cards is paid with; 10 at most.</summary>
    public byte ShotsLeft
    {
        get => shotsLeft;
        set
        {
            shotsLeft = Math.Min(value, (byte)10);
            NotificationCenter.Post(NotificationType.ShotsUpdated, localSeatIndex);
        }
    }

    /// <summary>The chips that the player has bought for the next hand.</summary>
    public TopUp TopUp { get; }

    /// <summary>Plays poker for the seat while it is a bot's.</summary>
    internal BotMind Mind { get; }

    /// <summary>Uses action cards and the hero's ability for it.</summary>
    internal BotAction BotAction { get; }

    /// <summary>What the player can do on his or her turn.</summary>
    internal MovesOnOffer Offer { get; }

    /// <summary>The action cards that the player has still to get.</summary>
    internal PlayerDeck Deck { get; }

    /// <summary>The same table, for all that happens only at one.</summary>
    internal Table Table => pokerTable ?? throw new InvalidOperationException("The seat belongs to no table");

    internal TableAvatar Avatar => GameController.Instance.avatars[localSeatIndex];

    public static bool IsIdForABot(int id) => id >= BOT_OFFSET_INDEX;

    public void SetPokerTable(Table table) => pokerTable = table;

    public void SetActorId(int actorId)
    {
        this.actorId = actorId;
        if (!IsBot && MultiplayerManager.Instance.PlayerWithActorId(actorId) is { } human) CachedServerUserID = human.UserId;
    }

    public void SetAsBot(int botId)
    {
        HxDebug.Assert(IsIdForABot(botId), "Bot id is invalid");
        Mind.InitBot();
        if (MenuManager.Instance.currentTableData is not null) actionCardsCollection = ActionDeck.GetAICollectionData();
        else HxDebug.LogWarning("IGNORE IF USING TUTORIAL MANAGER: skipped setting AIPlayer::actionCardsCollection");
        SetActorId(botId);
    }

    /// <summary>Makes this the seat of another human, as the room knows him or her. Nobody brings more chips than the table allows.</summary>
    public void SetAsRemotePlayer(int actorId, byte heroIndex, int localSeatIndex)
    {
        SetActorId(actorId);
        var human = MultiplayerManager.Instance.PlayerWithActorId(actorId);
        var table = MenuManager.Instance.currentTableData!;
        Name = human?.NickName ?? "???";
        level = Property(EnumSub.player.Level, 1);
        iconIndex = Property(EnumSub.player.Icon, 1);
        ChipStack = InitialStack = table.type == TableType.SitAndGo
            ? table.sitAndGoStartingChips
            : Math.Clamp(Property(EnumSub.player.InitialStack, table.MinBuyIn), table.MinBuyIn, table.MaxBuyIn);
        actionCardBack = human is null
            ? ActionCardsCustomBack.Type.Null
            : ActionCardsCustomBack.GetType(Property(EnumSub.player.ActionCardBackIndex, 0));
        this.heroIndex = heroIndex;
        this.localSeatIndex = localSeatIndex;

        int Property(string key, int otherwise) => human?.Properties.GetValueOrDefault(key) is int value ? value : otherwise;
    }

    public void Log(string msg) => HxDebug.LogSF("{0}({1}).{2}: {3}", localSeatIndex, ActorId, Name, msg);

    /// <summary>Makes the seat ready for a new hand.</summary>
    public void Reset()
    {
        Log("Player Reset");
        HasDeployedGrannyAbility = false;
        alwaysShowNextCommunityCard = false;
        BotAction.CleanUpListenersForNextMatch();
        AmountInPot = amountStolenInPot = amountAddedToPotThisBettingRound = 0;
        robberies.Clear();
        IsFolded = false;
        InitialStack = ChipStack;
        ClearHoleCards();
        deployedSecretCards.Clear();
        // Other cards may have changed what these ask for. That ends with the hand: the others know the next one only from the table they get.
        foreach (var card in actionCards) card.overriddenShots = card.overriddenDiceValueToActivate = -1;
        CannotUseActionCardsForBettingRound = false;
        if (IsSittingOut) IsSittingOut = false;
    }

    /// <summary>Out of chips and out of play, until a new buy-in.</summary>
    public void GotBusted()
    {
        if (ChipStack != 0) throw new InvalidOperationException($"{Name} still has {ChipStack} chips");
        isBusted = true;
        TopUp.Cancel();
        // Whoever buys back at once is dealt new ones, for which the old ones would leave no room.
        foreach (var card in actionCards) card.view?.DeleteCard(withAnimation: true);
        actionCards.Clear();
        SimpleSoundManager.Play(CommonSounds.BUSTED);
    }

    public void BustedReset() => isBusted = false;

    /// <summary>Chance that is the same for all who sit here, whenever they have come.</summary>
    private SeededRandom DrawByName(string what) => new((Name + what).Aggregate(0, static (sum, letter) => unchecked(31 * sum + letter)));
}

using Faceoff.Utils.EnumHelpers;

namespace Holdem;

/// <summary>One seat at the table: the local player, another human, or a bot.</summary>
public sealed partial class Player
{
    /// <summary>Actor ids from here on are bots.</summary>
    public const int BOT_OFFSET_INDEX = 2147483547;

    /// <summary>The most levels by which a bot is above the level that its table requires.</summary>
    private const int MostLevelsAhead = 20;

    /// <summary>The hero number of an empty seat.</summary>
    private const byte NoHero = (byte)Hero.UNKNOWN;

    public string Name;
    public bool isBusted;

    /// <summary>Whether the player still has to act in this betting round.</summary>
    public bool isWaitingForTurn;

    /// <summary>The seat's index on this client, where the local player has 0.</summary>
    public int localSeatIndex;

    public byte heroIndex = NoHero;

    /// <summary>Whether a card lets the player see each next community card in this hand.</summary>
    public bool alwaysShowNextCommunityCard;

    public ActionCardsCustomBack.Type actionCardBack = ActionCardsCustomBack.Type.Normal;

    /// <summary>How long a human can be disconnected in total before the master client moves for him or her.</summary>
    public TimeBank disconnectionTimeBank = new(GameConstants.DISCONNECTION_TIME_BANK);

    /// <summary>How often the player was made to sit out. The same on all clients.</summary>
    public int numberOfTimeOuts;

    /// <summary>Whether the local player has asked to sit out.</summary>
    public bool IsSitOutRequest;

    /// <summary>The seconds from which the turn clock goes on when a turn is restored; 0 otherwise.</summary>
    public float timeLeftFromNetwork;

    public string CachedServerUserID = "";

    private int actorId;
    private int? level;
    private int? iconIndex;
    private byte shotsLeft;
    private bool _isSittingOut;
    private Table? pokerTable;

    /// <summary>
    /// How often the player has let the time run out when a check wasn't possible. Turns missed while sitting out by request don't count. Only counted on the
    /// player's own client.
    /// </summary>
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

    /// <summary>The actor id in the room; without a room, the seat index.</summary>
    public int ActorId => MultiplayerManager.Instance.IsPlayingMultiplayer ? actorId : localSeatIndex;

    public bool IsBot => IsIdForABot(actorId);

    public bool isRemotePlayer => localSeatIndex > 0;

    /// <summary>Whether the seat is taken, by a human or a bot.</summary>
    public bool IsPlaying => heroIndex != NoHero;

    /// <summary>Whether the player can still win the pot.</summary>
    public bool IsInHand => IsPlaying && !IsFolded && !isBusted;

    /// <summary>Whether the human has left the room, is disconnected or doesn't answer any more.</summary>
    public bool hasLeft
    {
        get => field || (!IsBot && MultiplayerManager.Instance.HasLeft(actorId));
        set;
    }

    /// <summary>Whether the human is disconnected, and the room keeps the seat.</summary>
    public bool IsAway => !IsBot && MultiplayerManager.Instance.PlayerWithActorId(actorId) is { IsInactive: true };

    /// <summary>Whether the human has reconnected to the room, but has not received the master client's table state yet.</summary>
    public bool IsComingBack => MultiplayerManager.Instance.PlayerWithActorId(actorId)?.Properties.GetValueOrDefault(EnumSub.player.quickJoiner) is true;

    /// <summary>Whether the human has left the table for good. The seat may be cleared later, when the table is idle.</summary>
    public bool IsGone => hasLeft && !IsAway;

    /// <summary>Whether the player is still in the game, as he or she has chips or is all-in. Also true after a fold.</summary>
    public bool HoldsChips => IsPlaying && !isBusted && (ChipStack > 0 || IsAllIn);

    /// <summary>Whether this is a busted human who is still at the table.</summary>
    public bool CanBuyBackIn => IsPlaying && isBusted && !IsBot && !hasLeft;

    public bool IsDisconnected => Avatar.connection.IsDisconnected;

    /// <summary>The player's level; a bot's is made up from its name, the same on all clients.</summary>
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

    /// <summary>The shots with which the player can pay for action cards; 10 at most.</summary>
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

    /// <summary>Decides on the poker moves if the player is a bot.</summary>
    internal BotMind Mind { get; }

    /// <summary>Uses action cards and the hero's ability if the player is a bot.</summary>
    internal BotAction BotAction { get; }

    /// <summary>The moves that the player can make in his or her turn.</summary>
    internal MovesOnOffer Offer { get; }

    /// <summary>The deck from which the player is dealt action cards.</summary>
    internal PlayerDeck Deck { get; }

    /// <summary>The player's table; throws if there is none.</summary>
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

    /// <summary>
    /// Sets up an opponent from the properties in the room. The stack is limited to the table's buy-ins, as a modified client could claim any number.
    /// </summary>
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
        // Reset the cost and dice of this player's action cards, which other cards may have changed in the last hand.
        foreach (var card in actionCards) card.overriddenShots = card.overriddenDiceValueToActivate = -1;
        CannotUseActionCardsForBettingRound = false;
        if (IsSittingOut) IsSittingOut = false;
    }

    /// <summary>Marks the player as busted, until a new buy-in.</summary>
    public void GotBusted()
    {
        if (ChipStack != 0) throw new InvalidOperationException($"{Name} still has {ChipStack} chips");
        isBusted = true;
        TopUp.Cancel();
        // Remove the old action cards, as the player is dealt new ones after a new buy-in.
        foreach (var card in actionCards) card.view?.DeleteCard(withAnimation: true);
        actionCards.Clear();
        SimpleSoundManager.Play(CommonSounds.BUSTED);
    }

    public void BustedReset() => isBusted = false;

    /// <summary>Creates a random generator from the player's name, the same on all clients.</summary>
    private SeededRandom DrawByName(string what) => new((Name + what).Aggregate(0, static (sum, letter) => unchecked(31 * sum + letter)));
}

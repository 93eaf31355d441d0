namespace Faceoff.GameCore.Cards;

/// <summary>
/// A card that bends the rules of poker. It is in a player's hand, is deployed as a secret card, or does the work of a hero's ability. Each kind has a class
/// with the kind's name.
/// </summary>
public abstract partial class ActionCard : CardBase
{
    public readonly ActionCardInstructionBannerHelper InstructionBannerHelper;

    /// <summary>The number that the dice show for a card from a scripted deck; 0 for a real roll.</summary>
    public int diceOverrideForTesting;

    /// <summary>Whether the card can still be played.</summary>
    public bool isAvailable;

    /// <summary>Whether the card does the work of a hero's ability, and is in nobody's hand.</summary>
    public bool isBeingUsedForHeroAbility;

    /// <summary>Whether the use of the card was cancelled.</summary>
    public bool isBeingCancelled;

    /// <summary>The player the card was aimed at.</summary>
    public Player? opponent;

    public bool isAnimating;

    /// <summary>The number that the dice must show for this card; -1 for its kind's usual number.</summary>
    public int overriddenDiceValueToActivate = -1;

    /// <summary>This card's price in shots; -1 for its kind's usual price.</summary>
    public int overriddenShots = -1;

    /// <summary>Whether the deployed card can be triggered. Some must first wait for their owner's bet.</summary>
    public bool isReady;

    /// <summary>Called once, when the card is used up.</summary>
    protected Action? onConsume;

    private byte paid;

    private int secondsEarned;

    protected ActionCard()
    {
        Data = CardData.Get(Enum.Parse<CardType>(GetType().Name));
        InstructionBannerHelper = new(this);
    }

    /// <summary>Whether an action card does something that must not be interrupted. Waiting for a choice may be interrupted.</summary>
    public static bool CardBusy =>
        AtWork.Exists(static card => !card.IsAsking) || ActionCardsMenu.ActiveActionCard is { actionCard: { IsAsking: false } };

    public static bool IsLocalPlayerPlaying => Game.IsLocalPlayerPlaying;

    /// <summary>What this kind of card costs and does.</summary>
    public CardData Data { get; }

    public CardType Type => Data.type;

    public RarityType Rarity => Data.rarity;

    public bool ModifiesHoldemCards => Data.modifiesHoldemCards;

    public bool CanBeUsedInPreflop => Data.canBeUsedPreflop;

    /// <summary>The card's name in the text tables: its kind, or the hero whose ability it performs.</summary>
    public virtual string Name => isBeingUsedForHeroAbility && Owner.Ability is { } ability ? ability.Name : Data.name;

    /// <summary>Whether the card removes secret cards that its target has deployed.</summary>
    public virtual bool destroysDeployedSecretCards { get; set; }

    public virtual int Turns => 0;

    public bool IsDiceRollFailed { get; set; }

    /// <summary>The least number that the dice must show; 1 if no roll is needed. A bonus that lowers the number is already included.</summary>
    public int MinDiceValueToActivate
    {
        get
        {
            if (overriddenDiceValueToActivate != -1) return overriddenDiceValueToActivate;
            int[] bonusAndSeat = [0, LocalSeatIndex];
            NotificationCenter.Post(NotificationType.SpinnedNumber, bonusAndSeat);
            return Math.Max(Data.minDiceValue - bonusAndSeat[0], 1);
        }
    }

    /// <summary>Whether the card belongs to a bot that this client plays.</summary>
    public bool IsOwnedByAI => Owner.IsBot && GameController.LeadsTable;

    /// <summary>Whether the card is in its owner's hand.</summary>
    public bool IsHeld => Owner.actionCards.Contains(this);

    /// <summary>The index of the card in its owner's hand.</summary>
    public int CardIndex
    {
        get
        {
            var index = Owner.actionCards.IndexOf(this);
            HxDebug.AssertSF(index >= 0, "Could not find card {0} in player index {1}", Name, LocalSeatIndex);
            return index;
        }
    }

    /// <summary>The id of the card's owner, which is the same on all clients.</summary>
    public int PlayerId => Owner.ActorId;

    /// <summary>Whether the owner may play the card now. If not, <see cref="InstructionBannerHelper"/> has the reason.</summary>
    public bool CanUseNow => Game.pokerTable is { } table && IsOwnersTurn && WhyNot(table) is null;

    /// <summary>Whether the owner could play the card if it were his or her turn. The master client checks the cards of all players with this.</summary>
    internal bool IsOnOffer => WhyNot(Table) is null;

    /// <summary>
    /// Returns the most chips that the card can take from a player's stack or bet. Clients refuse a table state from the master client in which cards have
    /// taken more.
    /// </summary>
    /// <param name="bet">The player's chips in the pot.</param>
    internal virtual int MostToTake(int bet) => 0;

    /// <summary>Whether the card would have an effect now, no matter who uses it.</summary>
    internal bool WouldWorkNow => CanUseNowExtraCheck;

    /// <summary>Whether a bot with this hand should play the card or ability. Human players decide for themselves.</summary>
    internal virtual bool SuitsBot => true;

    /// <summary>Whether the card's own conditions for its use are met.</summary>
    protected virtual bool CanUseNowExtraCheck => true;

    /// <summary>Whether the owner holds a card that needs a roll of the dice.</summary>
    protected bool IsOwnerToRoll => Owner.actionCards.Exists(static card => card.MinDiceValueToActivate > 1);

    /// <summary>The card's owner.</summary>
    protected Player Owner => Table[LocalSeatIndex];

    protected static GameController Game => GameController.Instance;

    protected static Table Table => Game.Table;

    private bool IsOwnersTurn => IsOwnedByAI ? Owner == Game.CurrentPlayer : LocalSeatIndex == 0 && IsLocalPlayerPlaying;

    /// <summary>Returns a bag of action cards to draw from. At a cash table, it holds some kinds several times.</summary>
    public static CardShuffleBag<byte> GetNewActionCardShuffleBag(Predicate<CardType>? conditionToAdd = null)
    {
        var bag = new CardShuffleBag<byte>((int)CardType.MAX);
        var isCashGame = Game.CurrentTableType == TableType.CashGame;
        for (var kind = (CardType)0; kind < CardType.MAX; kind++)
        {
            if (conditionToAdd?.Invoke(kind) != false) bag.Add((byte)kind, isCashGame ? CardData.Get(kind).weightForCashGames : 1);
        }

        return bag;
    }

    public byte GetActionCardByteCode() => (byte)Type;

    public byte GetShots() => (byte)(overriddenShots != -1 ? overriddenShots : Data.shots);

    /// <summary>Takes what the card costs from its owner.</summary>
    public void Pay()
    {
        paid = Math.Min(GetShots(), Owner.ShotsLeft);
        Owner.ShotsLeft -= paid;
        Table.Ledger.NoteCard(this);
    }

    /// <summary>Extends the owner's turn, because using the card or rolling its dice takes time.</summary>
    public void EarnTime()
    {
        secondsEarned += GameConstants.DEFAULT_EXTRA_TIME;
        Game.EarnTime(GameConstants.DEFAULT_EXTRA_TIME);
    }

    /// <summary>Gives back the shots that this use has cost, and takes back the extra time that it has brought.</summary>
    protected void Refund()
    {
        Owner.ShotsLeft = (byte)Math.Min(Owner.ShotsLeft + paid, byte.MaxValue);
        Owner.Avatar.turnClock.Earn(-secondsEarned);
        paid = 0;
        secondsEarned = 0;
    }

    /// <summary>Whether a bonus lowers the number that the dice must show.</summary>
    public bool HasBeanStewActive() => MinDiceValueToActivate < Data.minDiceValue;

    public void DiceRollFailed() => IsDiceRollFailed = true;

    /// <summary>Begins a use of the card.</summary>
    /// <param name="onConsume">Called once, when the card is used up.</param>
    public virtual void StartActionCard(Action? onConsume)
    {
        isAvailable = false;
        this.onConsume = onConsume;
        IsFaceUp = true;
        if (PlayerData.connectionData.isQuickJoiner) return;
        // The bot's turn doesn't wait for a secret card, which is deployed at once.
        Game.CurrentPlayer!.BotAction.IfRemoteBotSetWaitingForAnActionToFinish = this is not SecretCard;
        Game.pokerActionsPanel.Hide();
        if (LocalSeatIndex == 0 && !IsOwnedByAI && !FTUEManager.IsInTutorial) AnalyticsManager.Instance.UsedSwindlerCard(Type);
    }

    /// <summary>Takes the card from its owner and off the table.</summary>
    public virtual void Discard(bool withAnimation = true, bool ShowToPlayer = false, bool ShowToPlayerForce = false)
    {
        Owner.RemoveActionCard(this);
        NotificationCenter.Post(NotificationType.UpdateCards);
        HxDebug.AssertSF(view is not null, "View was already deleted for {0}", Name);
        view.DeleteCard(withAnimation, null, playSound: true, ShowToPlayer, ShowToPlayerForce);
    }

    public override string ToString() => Name;

    public override string GetSpriteName()
    {
        if (IsFaceUp) return RarityName() + "CardFg";
        // Without a table, the card's owner isn't known: use the local player's card back.
        return LocalSeatIndex <= 0 || Game.pokerTable is null
            ? ActionCardsCustomBack.GetSpriteName(PlayerData.ActionCardBack)
            : ActionCardsCustomBack.GetSpriteName(Owner.actionCardBack);
    }

    public string GetDiceNumberBgSpriteName() => RarityName() + "CardDiceNumberBg";

    private string RarityName() => Rarity.ToString().ToLowerInvariant();

    private string? WhyNot(Table table)
    {
        var texts = World.Current.Localisation;
        var reason = this switch
        {
            _ when Owner.CannotUseActionCardsForBettingRound => "ability.lockedUp",
            _ when GetShots() > Owner.ShotsLeft => texts.Format("actionCard.notEnoughShots.text", GetShots(), Owner.ShotsLeft),
            SecretCard when Owner.HasAlreadyDeployedThisSecretCard(this) => "secretCard.alreadyDeployedThis",
            SecretCard when Owner.deployedSecretCards.Count > 0 => "secretCard.cannotUseNowBecauseCannotUseTwoSecretCardsAtOnce",
            _ when ModifiesHoldemCards && table.AreHoldemCardsFrozen => "actionCard.cannotUseNowBecauseHoldemCardsAreFrozen",
            _ when table.IsInPreflop && !CanBeUsedInPreflop => "actionCard.cannotUseNowBecauseCannotBeUsedPreflop",
            _ when table.GetDeck().Count < Data.checkDealersDeck => "actionCard.cannotUseNowNotEnoughCardsInDealersDeck",
            _ when !CanUseNowExtraCheck => InstructionBannerHelper.GetCannotUseNowErrorMessageKey(),
            _ => null,
        };
        if (reason is not null) InstructionBannerHelper.cannotUseNowMsg = reason;
        return reason;
    }
}

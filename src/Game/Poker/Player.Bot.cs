using System.Collections;
using System.Globalization;

namespace Holdem;

/// <content>A bot's decisions, which only the client that leads the table makes.</content>
public sealed partial class Player
{
    private const float EvenHand = 0.5f;
    private const int WeakRankSum = 10;
    private const float AbilityChance = 0.25f;

    private static readonly float[] ThresholdsWithNothingOwed = [0.65f, 0.88f, 1.11f];
    private static readonly float[] Thresholds = [1f, 1.6f, 2.3f];

    private static readonly string[] BandNames = ["1st", "2nd", "3rd", "4th"];

    private static readonly NotificationType[] EndsOfACard =
    [
        NotificationType.UsedActionCard, NotificationType.CancelledAction, NotificationType.DeployedSecretCard, NotificationType.CardWasBlocked,
    ];

    /// <summary>The seats whose hole cards this bot has looked at.</summary>
    public readonly List<int> playersWhichBotViewedACard = [];

    /// <summary>A human wants to sit down: the bot folds as soon as it can.</summary>
    public bool FoldingAtNextOpportunity;

    private readonly List<IDisposable> hearings = [];
    private PlayingStyle playingStyle;
    private SeededRandom rand = new();
    private float potOdds;
    private float rateOfReturn;
    private Action? pokerAction;
    private int seed;
    private int seedOffset;

    /// <summary>The bot's card or ability is at work.</summary>
    public bool isWaitingForAnActionToFinish { get; private set; }

    /// <summary>The same for a bot that another client plays, so that this one can take over.</summary>
    public bool IfRemoteBotSetWaitingForAnActionToFinish
    {
        get => isWaitingForAnActionToFinish;
        set
        {
            // Who plays the bot knows better. A new master client has still to hear the end of what the old one began.
            if (!IsBot || hearings.Count > 0 || (value && MultiplayerManager.Instance.IsMasterClient)) return;
            HxDebug.LogSF("Setting remote bot is waiting to {0}", value);
            isWaitingForAnActionToFinish = value;
        }
    }

    public bool LastActionIsFold { get; private set; }

    /// <summary>What the bot thinks of its chance to win.</summary>
    internal float handValue { get; private set; } = EvenHand;

    /// <summary>Whether the player's cards win no less often than those of the others who are left, as far as he or she can know.</summary>
    internal bool LikesItsHand
    {
        get
        {
            var opponents = Table.GetPlayersPlaying().Count - 1;
            return WinChance.Of(holeCards, Table.getCommunityCards(), [.. Enumerable.Range(0, opponents).Select(static _ => new Hand())]) * (opponents + 1) >= 1f;
        }
    }

    /// <summary>Two low cards that are no pair.</summary>
    public static bool IsWeakStart(int rank1, int rank2) => rank1 != rank2 && rank1 + rank2 <= WeakRankSum;

    public void SetSeed(int seed)
    {
        this.seed = seed;
        seedOffset = 0;
        rand = new(seed);
    }

    public int GetSeed() => seed;

    /// <summary>Decides on the bot's next move in the game of poker, and keeps it for <see cref="DoLastDecision"/>.</summary>
    public IEnumerator MakeADecision()
    {
        LastActionIsFold = false;
        if (new CommandReplay(this).PlayScript() is { } script) yield return script;
        else DoAIThinking();
    }

    public void DoLastDecision()
    {
        var move = pokerAction;
        pokerAction = null;
        move?.Invoke();
    }

    /// <summary>Lets the bot use its hero's ability or an action card, and waits until that is over.</summary>
    public IEnumerator MakeAnActionDecisionCoroutine()
    {
        CleanUpListenersForNextMatch();
        if (World.Current.Random.NextSingle() < AbilityChance && Ability is { IsOnOffer: true, SuitsBot: true } ability)
        {
            StartWaiting(NotificationType.FinishedAbility);
            ability.StartAbility();
        }
        else if (actionCards.Find(static card => card is { CanUseNow: true, SuitsBot: true }) is { } card)
        {
            StartWaiting(EndsOfACard);
            HxDebug.AssertSF(card.view is not null, "Action card view is null {0}", card.Type);
            ((ActionCardView)card.view).SelectedActionCard(skipLoggingAction: false);
        }

        while (isWaitingForAnActionToFinish) yield return null;
    }

    /// <summary>Stops waiting for a card or ability.</summary>
    public void CleanUpListenersForNextMatch()
    {
        isWaitingForAnActionToFinish = false;
        foreach (var hearing in hearings) hearing.Dispose();
        hearings.Clear();
    }

    internal void DoAIThinking()
    {
        if (FoldingAtNextOpportunity)
        {
            FoldingAtNextOpportunity = false;
            DecideToGiveUp(isOwing: true);
            return;
        }

        var seats = Table.GetPlayers().Count(static player => !player.isBusted && !player.IsFolded);
        CalculateHandValue(seats);
        var isOwing = AmountOwed != 0;
        var cards = GetAllUnburntCards();
        if (cards.CountInUse == 2 && IsWeakStart(cards.getCard(0).GetRank(), cards.getCard(1).GetRank()))
        {
            DecideToGiveUp(isOwing);
            return;
        }

        // Who can't pay all of it plays for no more of anybody's chips than that.
        var (owed, pot) = AmountOwed <= chipStack
            ? (AmountOwed, MainPot.Amount)
            : (chipStack, Table.Sum(player => Math.Min(player.AmountInPot, amountInPot + chipStack)));
        potOdds = (float)owed / (pot + owed);
        rateOfReturn = handValue / potOdds;
        var limits = isOwing ? Thresholds : ThresholdsWithNothingOwed;
        var band = Array.FindIndex(limits, limit => rateOfReturn < limit);
        if (band < 0) band = limits.Length;
        if (GameConstants.FACE_UP_CARDS) ShowThoughts(band, limits);

        var (fold, call) = BotProfiles.Get(playingStyle, band);
        var draw = rand.Next(100);
        if (draw < fold) DecideToGiveUp(isOwing);
        else if (draw >= fold + call) pokerAction = () => BetRaiseOrCall();
        else if (isOwing) pokerAction = () => Call(logAction: true);
        else pokerAction = DecidedCheck;
    }

    private void InitBot()
    {
        playingStyle = (PlayingStyle)World.Current.Random.Next(Enum.GetValues<PlayingStyle>().Length);
        if (MenuManager.Instance.currentTableData is not null) actionCardsCollection = ActionDeck.GetAICollectionData();
        else HxDebug.LogWarning("IGNORE IF USING TUTORIAL MANAGER: skipped setting AIPlayer::actionCardsCollection");
        rand = new();
        handValue = EvenHand;
        HandStrength.Prepare();
    }

    private void CalculateHandValue(int seats)
    {
        handValue = HandEstimate.Of(holeCards, Table.getCommunityCards(), seats - 1, unchecked(seed + seedOffset));
        seedOffset += HandEstimate.Trials;
    }

    private void DecidedCheck() => Check(logAction: true);

    private void DecideToGiveUp(bool isOwing)
    {
        LastActionIsFold = isOwing;
        pokerAction = isOwing ? () => Fold(logAction: true) : DecidedCheck;
    }

    private void BetRaiseOrCall()
    {
        if (AmountOwed == 0 && !Table.IsInPreflop) Bet(GetBetOrRaiseAmount(isBetting: true), logAction: true);
        else RaiseTo(GetBetOrRaiseAmount(isBetting: false), logAction: true);
    }

    private int GetBetOrRaiseAmount(bool isBetting)
    {
        var options = isBetting ? GetBetOptions() : GetRaiseOptions();
        var choice = new SeededRandom(unchecked(seed + seedOffset++)).Next(10) switch
        {
            0 or 1 => 0,
            2 or 3 => 1,
            8 or 9 when options[3] != -1 => 3,
            _ => 2,
        };
        Log($"chose {options[choice]} when amount added to pot is {amountAddedToPotThisBettingRound}");
        var least = Table.MinRaise();
        return Math.Max(Math.Min(options[choice], MainPot.Amount + (2 * MainPot.amountToCall)), least);
    }

    private void ShowThoughts(int band, float[] limits) => Avatar.aiHandDebugValue = string.Format(
        CultureInfo.InvariantCulture,
        "HandValue {0:0.00} / PotOdds {1:0.00}\n=Rate Of return {2:0.00}\n{3} Threshold\n(1st {4}\n2nd {5}\n3rd {6})",
        handValue, potOdds, rateOfReturn, BandNames[band], limits[0], limits[1], limits[2]);

    private void StartWaiting(params ReadOnlySpan<NotificationType> ends)
    {
        isWaitingForAnActionToFinish = true;
        foreach (var end in ends) hearings.Add(NotificationCenter.Hear(end, OnFinished));
    }

    private void OnFinished(Notification note)
    {
        HxDebug.LogSF("AI Player: On {0}", note.type);
        CleanUpListenersForNextMatch();
    }
}

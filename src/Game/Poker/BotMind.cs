using System.Collections;
using System.Globalization;

namespace Holdem;

/// <summary>Rates a bot's hand and decides on its moves. Only used on the master client, or without a room.</summary>
internal sealed class BotMind(Player bot)
{
    private const float EvenHand = 0.5f;

    private static readonly float[] ThresholdsWithNothingOwed = [0.65f, 0.88f, 1.11f];
    private static readonly float[] Thresholds = [1f, 1.6f, 2.3f];

    private static readonly string[] BandNames = ["1st", "2nd", "3rd", "4th"];

    /// <summary>The seats whose hole cards the bot has looked at.</summary>
    public readonly List<int> playersWhichBotViewedACard = [];

    private PlayingStyle playingStyle;
    private SeededRandom rand = new();
    private Action? pokerAction;
    private int seed;
    private int seedOffset;

    /// <summary>Whether the bot folds in its next turn, so that a human can take its seat sooner.</summary>
    public bool FoldingAtNextOpportunity { get; set; }

    public bool LastActionIsFold { get; private set; }

    /// <summary>The bot's estimate of its chance to win, from 0 to 1.</summary>
    public float handValue { get; private set; } = EvenHand;

    /// <summary>Whether the bot's chance to win is average or better, as far as the bot can know.</summary>
    public bool LikesItsHand
    {
        get
        {
            var opponents = Table.GetPlayersPlaying().Count - 1;
            var unknown = Enumerable.Range(0, opponents).Select(static _ => new Hand());
            // Only use the open community cards. WinChance would also count hidden cards that the local player has seen, but the bot has not.
            var board = new Hand() + Table.getCommunityCards();
            return WinChance.Of(bot.GetHoleCards(), board, [.. unknown]) * (opponents + 1) >= 1f;
        }
    }

    private Table Table => bot.Table;

    private Pot MainPot => Table.getPot();

    /// <summary>Gives the bot a random playing style, which only the master client knows.</summary>
    public void InitBot()
    {
        playingStyle = (PlayingStyle)World.Current.Random.Next(Enum.GetValues<PlayingStyle>().Length);
        rand = new();
        handValue = EvenHand;
        HandStrength.Prepare();
    }

    public void SetSeed(int seed)
    {
        this.seed = seed;
        seedOffset = 0;
        rand = new(seed);
    }

    public int GetSeed() => seed;

    /// <summary>Clears what the bot has seen and planned in the last hand.</summary>
    public void ForgetHand()
    {
        playersWhichBotViewedACard.Clear();
        FoldingAtNextOpportunity = false;
    }

    /// <summary>Decides on the bot's next poker move, which <see cref="DoLastDecision"/> then makes.</summary>
    public IEnumerator MakeADecision()
    {
        LastActionIsFold = false;
        if (new CommandReplay(bot).PlayScript() is { } script) yield return script;
        else DoAIThinking();
    }

    public void DoLastDecision()
    {
        var move = pokerAction;
        pokerAction = null;
        move?.Invoke();
    }

    public void DoAIThinking()
    {
        if (FoldingAtNextOpportunity)
        {
            FoldingAtNextOpportunity = false;
            DecideToGiveUp(isOwing: true);
            return;
        }

        CalculateHandValue(Table.Count(static player => player.IsInHand));
        var isOwing = bot.AmountOwed != 0;
        var cards = bot.GetAllUnburntCards();
        if (cards.CountInUse == 2 && HandEstimate.IsWeakStart(cards.getCard(0).GetRank(), cards.getCard(1).GetRank()))
        {
            DecideToGiveUp(isOwing);
            return;
        }

        var (fold, call) = BotProfiles.Get(playingStyle, JudgeDeal(isOwing));
        var draw = rand.Next(100);
        if (draw < fold) DecideToGiveUp(isOwing);
        else if (draw >= fold + call) pokerAction = BetRaiseOrCall;
        else if (isOwing) pokerAction = () => bot.Call(logAction: true);
        else pokerAction = DecidedCheck;
    }

    private void CalculateHandValue(int seats)
    {
        handValue = HandEstimate.Of(bot.GetHoleCards(), Table.getCommunityCards(), seats - 1, unchecked(seed + seedOffset));
        seedOffset += HandEstimate.Trials;
    }

    /// <summary>Compares the bot's chance to win with the pot odds.</summary>
    /// <returns>How good the odds are, from 0 to 3.</returns>
    private int JudgeDeal(bool isOwing)
    {
        // A bot that can't pay the full call can only win as much of each player's bet as it pays itself.
        var (owed, pot) = bot.AmountOwed <= bot.ChipStack
            ? (bot.AmountOwed, MainPot.Amount)
            : (bot.ChipStack, Table.Sum(player => Math.Min(player.AmountInPot, bot.AmountInPot + bot.ChipStack)));
        var potOdds = (float)owed / (pot + owed);
        var rateOfReturn = handValue / potOdds;
        var limits = isOwing ? Thresholds : ThresholdsWithNothingOwed;
        var band = Array.FindIndex(limits, limit => rateOfReturn < limit);
        if (band < 0) band = limits.Length;
        if (GameConstants.FACE_UP_CARDS && DeveloperTools.MayCheat)
        {
            bot.Avatar.aiHandDebugValue = string.Format(
                CultureInfo.InvariantCulture,
                "HandValue {0:0.00} / PotOdds {1:0.00}\n=Rate Of return {2:0.00}\n{3} Threshold\n(1st {4}\n2nd {5}\n3rd {6})",
                handValue, potOdds, rateOfReturn, BandNames[band], limits[0], limits[1], limits[2]);
        }

        return band;
    }

    private void DecidedCheck() => bot.Check(logAction: true);

    private void DecideToGiveUp(bool isOwing)
    {
        LastActionIsFold = isOwing;
        pokerAction = isOwing ? () => bot.Fold(logAction: true) : DecidedCheck;
    }

    private void BetRaiseOrCall()
    {
        if (bot.Offer.IsRaise) bot.RaiseTo(GetBetOrRaiseAmount(), logAction: true);
        else bot.Bet(GetBetOrRaiseAmount(), logAction: true);
    }

    private int GetBetOrRaiseAmount()
    {
        var options = bot.Offer.IsRaise ? bot.Offer.GetRaiseOptions() : bot.Offer.GetBetOptions();
        var choice = new SeededRandom(unchecked(seed + seedOffset++)).Next(10) switch
        {
            0 or 1 => 0,
            2 or 3 => 1,
            8 or 9 when options[3] != -1 => 3,
            _ => 2,
        };
        bot.Log($"chose {options[choice]} when amount added to pot is {bot.amountAddedToPotThisBettingRound}");
        return Math.Max(Math.Min(options[choice], MainPot.Amount + (2 * MainPot.amountToCall)), Table.MinRaise());
    }
}

namespace Holdem;

/// <content>Who wins what.</content>
public sealed partial class Table
{
    private readonly List<Pot> sidePots = [];

    /// <summary>The seats with their hands, the best first.</summary>
    private (Player Player, Hand Hand)[] ranking = [];

    /// <summary>The best seat and all that tie with it.</summary>
    public List<Player> winners { get; } = [];

    /// <summary>All seats, the best hand first.</summary>
    public PlayerList bestHandList => [.. ranking.Select(static entry => entry.Player)];

    /// <summary>What the table says about the last payout; none during a hand.</summary>
    public string? winnermessage { get; private set; }

    private int PotSizeForXP => (mainPot.Amount / (10 * bigBlind.amount)) + 3;

    public List<Pot> getSidePots() => sidePots;

    /// <summary>
    /// Gives back what nobody has called, whoever it belongs to, and what only folded seats have called of each other while all who are left are
    /// all in for less. What somebody leaves behind who is gone from the table stays in the pot.
    /// </summary>
    public void ReturnUncalledChips()
    {
        var called = players.Select(static player => player.AmountInPot).OrderDescending().ElementAt(1);
        var inHand = GetPlayersPlaying();
        if (inHand.TrueForAll(static player => player.IsAllIn)) called = Math.Min(called, inHand.Max(static player => player.AmountInPot));
        foreach (var player in players.Where(player => player.IsPlaying && player.AmountInPot > called)) player.RecoverFromPot(player.AmountInPot - called);
    }

    /// <summary>Ranks the seats by their hands.</summary>
    public void CalculateWinners(out bool localPlayerWon)
    {
        ranking = [.. players
            .Select(static player => (player, player.GetBestHand()))
            .OrderByDescending(static entry => entry.Item2, Comparer<Hand>.Create(Hand.CompareValues))];
        winners.Clear();
        winners.AddRange(BestOf(GetLayers()[0].getPlayersInPot()));
        foreach (var winner in winners) HxDebug.LogSF("recording winner {0}", winner.Name);
        localPlayerWon = winners.Exists(static winner => winner.localSeatIndex == 0 && !winner.IsBot);
    }

    /// <summary>What a seat's hand is called when the hands are compared.</summary>
    public string TitleOf(Player player) => player.GetBestHand().TitleAmong(GetPlayersPlaying().Select(static rival => rival.GetBestHand()));

    /// <summary>Pays the pots to the best hands that have a right to them. What a split leaves over stays with the house.</summary>
    public void FaceOff()
    {
        var layers = GetLayers();
        sidePots.Clear();
        sidePots.AddRange(layers.Skip(1));
        mainPot.Amount = layers[0].Amount;
        var xp = PotSizeForXP;
        var collected = new Player.CollectedFromPotInfo();
        Pay(mainPot, winners, collected);
        foreach (var pot in sidePots) Pay(pot, ReceiversOf(pot), collected);
        // Whatever goes wrong from here on, the hand is paid.
        mainPot.Amount = 0;
        if (winners is [var winner])
        {
            winnermessage = World.Current.Localisation.Format("messages.winWithHand", winner.Name, TitleOf(winner));
            if (winner.localSeatIndex == 0) AwardXP(xp);
            else if (players[0].IsInHand) AwardXP(1);
        }
        else
        {
            winnermessage = World.Current.Localisation.Format("messages.splitPot", string.Join(", ", winners.Select(static player => player.Name)));
        }

        collected.numBustedPlayers = NumBustedPlayers();
        NotificationCenter.Post(NotificationType.PlayerWon, collected);
        NotificationCenter.Post(NotificationType.PlayerCollectedMoneyFromPot, collected);
    }

    /// <summary>What a seat is going to be paid.</summary>
    /// <param name="player">The seat's.</param>
    /// <param name="rakeToCome">What the house will have taken by then.</param>
    /// <param name="takenBack">What seats will have taken back by then.</param>
    public int GetWinningsOf(Player player, int rakeToCome, IReadOnlyDictionary<Player, int>? takenBack = null)
    {
        var layers = GetLayers(rakeToCome, takenBack);
        var sum = 0;
        for (var i = 0; i < layers.Count; i++)
        {
            var receivers = i == 0 ? winners : ReceiversOf(layers[i]);
            if (receivers.Contains(player)) sum += layers[i].Amount / receivers.Count;
        }

        return sum;
    }

    /// <summary>The XP for winning the main pot.</summary>
    public int CalculateWinningXP() => XPFor(PotSizeForXP);

    /// <summary>Gives the local player XP, unless this table has none to give.</summary>
    internal void AwardXP(int amount)
    {
        if (XPFor(amount) is > 0 and var xp) PlayerData.XpIncriment(xp, saveNow: true);
    }

    /// <summary>Whether seats play for different amounts.</summary>
    public bool ShouldCreateSidePots() => GetLayers().Count > 1;

    /// <summary>
    /// Cuts the pot into layers, so that nobody wins more of each player than he or she has put in. Folded seats pay into the layers of the
    /// others. The house's share comes out of all layers alike, and chips that no seat has put in belong to the main pot.
    /// </summary>
    /// <returns>What is left of the main pot, and then the side pots.</returns>
    private List<Pot> GetLayers(int rakeToCome = 0, IReadOnlyDictionary<Player, int>? takenBack = null)
    {
        var parts = players.ToDictionary(static player => player, player => player.AmountInPot - (takenBack?.GetValueOrDefault(player) ?? 0));
        var layers = new List<Pot>();
        long available = mainPot.Amount - rakeToCome - (takenBack?.Values.Sum() ?? 0);
        var all = available + rakeToCome + mainPot.Raked;
        var unaccounted = all - parts.Values.Sum(static part => (long)part);
        long paidUpTo = 0;
        var levels = LevelsOf(parts.Where(static part => part.Key.IsInHand).Select(static part => part.Value));
        foreach (var level in levels)
        {
            var chipsUpTo = level == levels[^1] ? all : parts.Values.Sum(part => (long)Math.Min(part, level)) + unaccounted;
            var payUpTo = all == 0 ? 0 : Math.Clamp(chipsUpTo, 0, all) * available / all;
            layers.Add(new((int)(payUpTo - paidUpTo), [.. players.Where(player => player.IsInHand && parts[player] >= level)]));
            paidUpTo = payUpTo;
        }

        return layers;
    }

    /// <summary>
    /// The amounts at which a layer ends: what the seats in the hand have put in. A card that takes its share of all bets rounds it, and sets equal
    /// ones a chip apart each time: nobody plays for those.
    /// </summary>
    private int[] LevelsOf(IEnumerable<int> parts)
    {
        int[] levels = [.. parts.Where(static part => part > 0).Distinct().Order().DefaultIfEmpty()];
        return [.. levels.Where((level, index) => index == 0 || level - levels[index - 1] > players.Count)];
    }

    /// <summary>The best of these seats and all that tie with it.</summary>
    private IEnumerable<Player> BestOf(PlayerList seats)
    {
        var candidates = ranking.Where(entry => seats.Contains(entry.Player)).ToArray();
        return candidates.TakeWhile(entry => entry.Hand == candidates[0].Hand).Select(static entry => entry.Player);
    }

    private List<Player> ReceiversOf(Pot sidePot) => [.. BestOf(sidePot.getPlayersInPot()).OrderBy(static player => player.localSeatIndex)];

    private int XPFor(int amount) => (int)MathF.Round(tableData.xpMultiplier * amount);

    private void Pay(Pot pot, List<Player> receivers, Player.CollectedFromPotInfo collected)
    {
        var share = pot.Amount / receivers.Count;
        foreach (var receiver in receivers)
        {
            CurrentSeatIndex = receiver.localSeatIndex;
            receiver.ChipStack += share;
            collected.Add(receiver, share);
        }
    }
}

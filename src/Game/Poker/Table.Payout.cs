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

    /// <summary>Ranks the seats by their hands.</summary>
    public void CalculateWinners(out bool localPlayerWon)
    {
        ranking = [.. players
            .Select(static player => (player, player.GetBestHand()))
            .OrderByDescending(static entry => entry.Item2, Comparer<Hand>.Create(Hand.CompareValues))];
        winners.Clear();
        winners.AddRange(BestOf(players));
        foreach (var winner in winners) HxDebug.LogSF("recording winner {0}", winner.Name);
        localPlayerWon = winners.Exists(static winner => winner.localSeatIndex == 0 && !winner.IsBot);
    }

    /// <summary>Pays the pots to the best hands that have a right to them. What a split leaves over stays with the house.</summary>
    public void FaceOff()
    {
        var layers = GetLayers(rakeToCome: 0);
        sidePots.Clear();
        sidePots.AddRange(layers.Skip(1));
        if (layers.Count > 0) mainPot.Amount = layers[0].Amount;
        var xp = PotSizeForXP;
        var collected = new Player.CollectedFromPotInfo();
        Pay(mainPot, winners, collected);
        foreach (var pot in sidePots) Pay(pot, ReceiversOf(pot), collected);
        // Whatever goes wrong from here on, the hand is paid.
        mainPot.Amount = 0;
        if (winners is [var winner])
        {
            winnermessage = World.Current.Localisation.Format("messages.winWithHand", winner.Name, winner.GetBestHand().Title);
            if (winner.localSeatIndex == 0) AwardXP(xp);
            else if (players[0].IsInHand) AwardXP(1);
        }
        else
        {
            winnermessage = string.Join(", ", winners.Select(static player => player.Name)) + ",  split the pot.";
        }

        collected.numBustedPlayers = NumBustedPlayers();
        NotificationCenter.Post(NotificationType.PlayerWon, collected);
        NotificationCenter.Post(NotificationType.PlayerCollectedMoneyFromPot, collected);
    }

    /// <summary>What a seat is going to be paid, if nothing comes between.</summary>
    /// <param name="player">The seat's.</param>
    /// <param name="rakeToCome">What the house will have taken by then.</param>
    public int GetWinningsOf(Player player, int rakeToCome)
    {
        var layers = GetLayers(rakeToCome);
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
        if (XPFor(amount) is > 0 and var xp) PlayerData.XpIncriment(xp);
    }

    /// <summary>Whether seats play for different amounts.</summary>
    public bool ShouldCreateSidePots() => Levels().Count > 1;

    /// <summary>
    /// Cuts the pot into layers, so that nobody wins more of each player than he or she has put in. Folded seats pay into the layers of the
    /// others. The house's share comes out of all layers alike, and chips that no seat has put in belong to the main pot.
    /// </summary>
    /// <returns>What is left of the main pot, and then the side pots.</returns>
    private List<Pot> GetLayers(int rakeToCome)
    {
        var layers = new List<Pot>();
        long available = mainPot.Amount - rakeToCome;
        var all = available + rakeToCome + mainPot.Raked;
        var unaccounted = all - players.Sum(static player => (long)player.AmountInPot);
        long paidUpTo = 0;
        foreach (var level in Levels())
        {
            var chipsUpTo = players.Sum(player => (long)Math.Min(player.AmountInPot, level)) + unaccounted;
            var payUpTo = all == 0 ? 0 : Math.Clamp(chipsUpTo, 0, all) * available / all;
            layers.Add(new((int)(payUpTo - paidUpTo), [.. players.Where(player => player.AmountInPot >= level)]));
            paidUpTo = payUpTo;
        }

        return layers;
    }

    /// <summary>The amounts at which a layer ends: what live seats have put in, and what folded ones have beyond that.</summary>
    private List<int> Levels()
    {
        var highestLive = players.Where(static player => player.IsInHand).Select(static player => player.AmountInPot).DefaultIfEmpty().Max();
        return [.. players
            .Where(player => player.AmountInPot > 0 && (player.IsInHand || player.AmountInPot > highestLive))
            .Select(static player => player.AmountInPot).Distinct().Order()];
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

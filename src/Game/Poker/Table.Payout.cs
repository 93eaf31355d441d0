namespace Holdem;

/// <content>The payout of the pot.</content>
public sealed partial class Table
{
    private static readonly Comparer<Hand> ByStrength = Comparer<Hand>.Create(Hand.CompareValues);

    private readonly List<Pot> sidePots = [];

    /// <summary>The shares of the last payout, until the next hand.</summary>
    private Share[] paid = [];

    /// <summary>The players with their hands, the best first.</summary>
    private (Player Player, Hand Hand)[] ranking = [];

    /// <summary>The winners of the main pot: several if their hands are equal.</summary>
    public List<Player> winners { get; } = [];

    /// <summary>All players, the best hand first.</summary>
    public PlayerList bestHandList => [.. ranking.Select(static entry => entry.Player)];

    /// <summary>The banner text about the last payout; null during a hand.</summary>
    public string? winnermessage { get; private set; }

    public List<Pot> getSidePots() => sidePots;

    /// <summary>Gives uncalled chips back to the players who have bet them.</summary>
    /// <param name="isThere">Tells which players are present; null for all. The uncalled chips of a leaver stay in the pot.</param>
    public void ReturnUncalledChips(Predicate<Player>? isThere = null)
    {
        foreach (var player in players)
        {
            if (player.IsPlaying && isThere?.Invoke(player) != false && GetUncalledChips(player) is > 0 and var uncalled) player.RecoverFromPot(uncalled);
        }
    }

    /// <summary>Returns the uncalled chips that go back to a player before the pot is paid.</summary>
    public int GetUncalledChips(Player player) => player.IsInHand
        ? Math.Max(0, player.AmountInPot - GetOtherPlayers(player).Max(static other => other.AmountInPot))
        : ChipsOutOfReach(player);

    /// <summary>Returns the part of a player's bet that no opponent can win, because all opponents in the hand are all-in with less.</summary>
    public int ChipsOutOfReach(Player player)
    {
        var inReach = 0;
        foreach (var rival in players)
        {
            if (rival == player || !rival.IsInHand) continue;
            if (!rival.IsAllIn) return 0;
            inReach = Math.Max(inReach, rival.AmountInPot);
        }

        return Math.Max(0, player.AmountInPot - inReach);
    }

    /// <summary>Returns the chips in the pot that no opponent can win, as no opponent in the hand can bet as much as this player has bet.</summary>
    public int ChipsOnlyFor(Player player)
    {
        if (!player.IsInHand) return ChipsOutOfReach(player);
        var (chips, reach) = (0, ReachOfRivals(player));
        foreach (var seat in players) chips += ChipsOnlyFor(player, seat, reach, player.AmountInPot);
        return chips;
    }

    /// <summary>
    /// Gives a leaver up to this number of chips, from the part of the pot that no opponent can win. If that part is too small, also gives back chips that
    /// action cards have taken from the leaver.
    /// </summary>
    public void TakeAlong(Player leaver, int chips)
    {
        chips -= leaver.TakeFromRobbers(chips - ChipsOnlyFor(leaver));
        var (bet, reach) = (leaver.AmountInPot, ReachOfRivals(leaver));
        foreach (var seat in GetPlayersOrderedStartingFrom(leaver))
        {
            var part = Math.Min(chips, ChipsOnlyFor(leaver, seat, reach, bet));
            leaver.TakeBack(part, seat);
            chips -= part;
        }
    }

    /// <summary>
    /// Removes from a leaver's stack the chips that he or she doesn't take home. They go into the pot or, after the payout, to the best of the other hands.
    /// </summary>
    public void LeaveBehind(Player leaver, int chips)
    {
        if (mainPot.Amount > 0)
        {
            leaver.Stack.MoveTo(mainPot.Middle, chips);
            return;
        }

        var heirs = GetPlayersOrderedStartingFrom(leaver).FindAll(player => player != leaver && player is { HoldsChips: true, hasLeft: false });
        foreach (var (winner, won, rivals) in paid.Append(new(leaver, chips, players)))
        {
            // The leaver's share of a side pot goes to a player who has also paid into it, if one is left.
            if (heirs.Exists(rivals.Contains)) heirs.RemoveAll(heir => !rivals.Contains(heir));
            if (chips == 0 || winner != leaver || heirs.MaxBy(static heir => heir.GetBestHand(), ByStrength) is not { } heir) continue;
            var part = Math.Min(chips, won);
            leaver.Stack.MoveTo(heir.Stack, part);
            heir.Log($"is paid {part} that {leaver.Name} has left behind");
            chips -= part;
        }
    }

    /// <summary>Returns the highest bet that an opponent in the hand can reach: the bet so far, plus the stack unless the betting is over.</summary>
    private int ReachOfRivals(Player player)
    {
        var reach = 0;
        foreach (var rival in players)
        {
            if (rival != player && rival.IsInHand) reach = Math.Max(reach, rival.AmountInPot + (isAutoShowingDown ? 0 : rival.ChipStack));
        }

        return reach;
    }

    private static int ChipsOnlyFor(Player player, Player seat, int reach, int bet) =>
        seat == player || !seat.IsPlaying ? Math.Max(0, Math.Min(seat.AmountInPot, bet) - reach) : 0;

    /// <summary>Ranks the players by their hands, and determines the winners.</summary>
    public void CalculateWinners(out bool localPlayerWon)
    {
        ranking = [.. players
            .Select(static player => (player, player.GetBestHand()))
            .OrderByDescending(static entry => entry.Item2, ByStrength)];
        winners.Clear();
        winners.AddRange(BestOf(GetLayers()[0].getPlayersInPot()));
        localPlayerWon = winners.Exists(static winner => winner.localSeatIndex == 0 && !winner.IsBot);
    }

    /// <summary>Returns the name of a player's hand at a faceoff.</summary>
    public string TitleOf(Player player) => player.GetBestHand().TitleAmong(GetPlayersPlaying().Select(static rival => rival.GetBestHand()));

    /// <summary>Pays each pot to the best hands among its players, and posts the result.</summary>
    public void FaceOff()
    {
        var layers = GetLayers();
        sidePots.Clear();
        sidePots.AddRange(layers.Skip(1));
        var xp = PotSizeForXP(layers[0]);
        var collected = PayOut(GetShares());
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

        NotificationCenter.Post(NotificationType.PlayerWon, collected);
        NotificationCenter.Post(NotificationType.PlayerCollectedMoneyFromPot, collected);
    }

    /// <summary>Returns the shares in which the pot is paid. Also used before the payout, to know the winnings in advance.</summary>
    /// <param name="rakeToCome">The rake that is taken before the payout.</param>
    /// <param name="takenBack">The chips that players take back before the payout.</param>
    public Share[] GetShares(int rakeToCome = 0, IReadOnlyDictionary<Player, int>? takenBack = null) =>
        [.. GetLayers(rakeToCome, takenBack).SelectMany(layer =>
        {
            var rivals = layer.getPlayersInPot();
            var receivers = BestOf(rivals);
            return receivers.Select(receiver => new Share(receiver, layer.Amount / receivers.Length, rivals));
        })];

    /// <summary>Pays the pot. All payouts go through this method. A remainder of a split pot goes to the house.</summary>
    public Player.CollectedFromPotInfo PayOut(params Share[] shares)
    {
        var collected = new Player.CollectedFromPotInfo();
        mainPot.Sweep();
        foreach (var (receiver, chips, rivals) in shares)
        {
            CurrentSeatIndex = receiver.localSeatIndex;
            mainPot.Middle.MoveTo(receiver.Stack, chips);
            receiver.Log($"is paid {chips} from the pot that {string.Join(", ", rivals.Select(static rival => rival.Name))} could win");
            collected.Add(receiver, chips);
        }

        paid = shares;
        // From here on the hand counts as paid, even if a later step fails.
        mainPot.Amount = 0;
        Ledger.OnPaid();
        collected.numBustedPlayers = NumBustedPlayers();
        return collected;
    }

    /// <summary>Returns the chips that a player will be paid.</summary>
    public int GetWinningsOf(Player player, int rakeToCome, IReadOnlyDictionary<Player, int>? takenBack = null) =>
        GetShares(rakeToCome, takenBack).Where(share => share.Player == player).Sum(static share => share.Chips);

    /// <summary>Returns the XP for winning the main pot.</summary>
    public int CalculateWinningXP() => XPFor(PotSizeForXP(mainPot));

    /// <summary>Gives the local player XP, unless this table has none to give.</summary>
    internal void AwardXP(int amount)
    {
        if (XPFor(amount) is > 0 and var xp) PlayerData.XpIncriment(xp, saveNow: true);
    }

    /// <summary>Whether the players' bets differ, so that there are side pots.</summary>
    public bool ShouldCreateSidePots() => GetLayers().Count > 1;

    /// <summary>
    /// Splits the pot into the main pot and side pots, so that nobody wins more of another player's bet than he or she has bet. The rake is taken from all
    /// pots in proportion. Chips that are nobody's bet belong to the main pot.
    /// </summary>
    /// <returns>The main pot, followed by the side pots, after the rake.</returns>
    private List<Pot> GetLayers(int rakeToCome = 0, IReadOnlyDictionary<Player, int>? takenBack = null)
    {
        var parts = players.ToDictionary(static player => player, player => player.AmountInPot - (takenBack?.GetValueOrDefault(player) ?? 0));
        var layers = new List<Pot>();
        var all = mainPot.AmountPaidIn - (takenBack?.Values.Sum() ?? 0L);
        var available = all - mainPot.Raked - rakeToCome;
        var unaccounted = all - parts.Values.Sum(static part => (long)part);
        long paidUpTo = 0;
        int[] levels = [.. parts.Where(static part => part.Key.IsInHand && part.Value > 0).Select(static part => part.Value).Distinct().Order().DefaultIfEmpty()];
        foreach (var level in levels)
        {
            var chipsUpTo = level == levels[^1] ? all : parts.Values.Sum(part => (long)Math.Min(part, level)) + unaccounted;
            var payUpTo = all == 0 ? 0 : Math.Clamp(chipsUpTo, 0, all) * available / all;
            layers.Add(new((int)(payUpTo - paidUpTo), [.. players.Where(player => player.IsInHand && parts[player] >= level)]));
            paidUpTo = payUpTo;
        }

        return layers;
    }

    /// <summary>Returns the players with the best hand. A single player is returned without looking at the hand.</summary>
    private Player[] BestOf(PlayerList seats)
    {
        if (seats is [var last]) return [last];
        var candidates = ranking.Where(entry => seats.Contains(entry.Player)).ToArray();
        return [.. candidates.TakeWhile(entry => entry.Hand == candidates[0].Hand).Select(static entry => entry.Player)];
    }

    private int PotSizeForXP(Pot pot) => (pot.Amount / (10 * BigBlindAmount)) + 3;

    private int XPFor(int amount) => (int)MathF.Round(tableData.xpMultiplier * amount);

    /// <summary>A player's chips from a pot, and the players who competed for it.</summary>
    public readonly record struct Share(Player Player, int Chips, PlayerList Rivals);
}

namespace Holdem;

/// <content>Who wins what.</content>
public sealed partial class Table
{
    private static readonly Comparer<Hand> ByStrength = Comparer<Hand>.Create(Hand.CompareValues);

    private readonly List<Pot> sidePots = [];

    /// <summary>The last payout, until the next hand.</summary>
    private Share[] paid = [];

    /// <summary>The seats with their hands, the best first.</summary>
    private (Player Player, Hand Hand)[] ranking = [];

    /// <summary>The best seat and all that tie with it.</summary>
    public List<Player> winners { get; } = [];

    /// <summary>All seats, the best hand first.</summary>
    public PlayerList bestHandList => [.. ranking.Select(static entry => entry.Player)];

    /// <summary>What the table says about the last payout; none during a hand.</summary>
    public string? winnermessage { get; private set; }

    public List<Pot> getSidePots() => sidePots;

    /// <summary>
    /// Gives back what somebody still in the hand has put in beyond all others, and what nobody can win. All else is the winner's, also of a bet whose
    /// player has folded it, or was made to.
    /// </summary>
    /// <param name="isThere">Nothing comes back to where nobody sits: what a leaver hasn't taken along is for those who are there.</param>
    public void ReturnUncalledChips(Predicate<Player>? isThere = null)
    {
        foreach (var player in players)
        {
            if (player.IsPlaying && isThere?.Invoke(player) != false && GetUncalledChips(player) is > 0 and var uncalled) player.RecoverFromPot(uncalled);
        }
    }

    /// <summary>What goes back to a seat before the pot is paid.</summary>
    public int GetUncalledChips(Player player) => player.IsInHand
        ? Math.Max(0, player.AmountInPot - GetOtherPlayers(player).Max(static other => other.AmountInPot))
        : ChipsOutOfReach(player);

    /// <summary>What the others can't win of a seat's bet, because all of them who are still in the hand are all in for less.</summary>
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

    /// <summary>
    /// What nobody but this seat can win: its own chips beyond all that those can put in who are still in the hand, and what others who have gone before have
    /// left beyond that. Whoever is out of the hand has only the own.
    /// </summary>
    public int ChipsOnlyFor(Player player)
    {
        if (!player.IsInHand) return ChipsOutOfReach(player);
        var (chips, reach) = (0, ReachOfRivals(player));
        foreach (var seat in players) chips += ChipsOnlyFor(player, seat, reach, player.AmountInPot);
        return chips;
    }

    /// <summary>
    /// Somebody who goes takes chips of the pot along: his or her own first. What is missing beyond that, a card has taken here after the leaver's last word:
    /// wherever it has put them, they have gone home.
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
    /// Chips of a seat that its player doesn't take along are for those who are there: to be won, or, once the pot is paid, for whoever would have won them
    /// without the leaver. Of equal hands, and where nothing was to be won, the next seat has them.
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
            // A side pot that nobody who is there has paid for is for those who have put in most.
            if (heirs.Exists(rivals.Contains)) heirs.RemoveAll(heir => !rivals.Contains(heir));
            if (winner != leaver || heirs.MaxBy(static heir => heir.GetBestHand(), ByStrength) is not { } heir) continue;
            var part = Math.Min(chips, won);
            leaver.Stack.MoveTo(heir.Stack, part);
            chips -= part;
        }
    }

    /// <summary>How much of a bet others can match. Once the hand runs to its end, nobody puts in any more.</summary>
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

    /// <summary>Ranks the seats by their hands.</summary>
    public void CalculateWinners(out bool localPlayerWon)
    {
        ranking = [.. players
            .Select(static player => (player, player.GetBestHand()))
            .OrderByDescending(static entry => entry.Item2, ByStrength)];
        winners.Clear();
        winners.AddRange(BestOf(GetLayers()[0].getPlayersInPot()));
        localPlayerWon = winners.Exists(static winner => winner.localSeatIndex == 0 && !winner.IsBot);
    }

    /// <summary>What a seat's hand is called when the hands are compared.</summary>
    public string TitleOf(Player player) => player.GetBestHand().TitleAmong(GetPlayersPlaying().Select(static rival => rival.GetBestHand()));

    /// <summary>Pays the pots to the best hands that have a right to them, and tells everybody.</summary>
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

    /// <summary>
    /// Who is to get what out of the pot: the one list that is paid, and that says beforehand what is going to be paid. Whoever is the last one left gets
    /// all of it.
    /// </summary>
    /// <param name="rakeToCome">What the house will have taken by then.</param>
    /// <param name="takenBack">What seats will have taken back by then.</param>
    public Share[] GetShares(int rakeToCome = 0, IReadOnlyDictionary<Player, int>? takenBack = null) =>
        [.. GetLayers(rakeToCome, takenBack).SelectMany(layer =>
        {
            var rivals = layer.getPlayersInPot();
            var receivers = BestOf(rivals);
            return receivers.Select(receiver => new Share(receiver, layer.Amount / receivers.Length, rivals));
        })];

    /// <summary>Pays the pot, whoever is to get it: the only place where that happens. What a split leaves over stays with the house.</summary>
    public Player.CollectedFromPotInfo PayOut(params Share[] shares)
    {
        var collected = new Player.CollectedFromPotInfo();
        mainPot.Sweep();
        foreach (var (receiver, chips, _) in shares)
        {
            CurrentSeatIndex = receiver.localSeatIndex;
            mainPot.Middle.MoveTo(receiver.Stack, chips);
            collected.Add(receiver, chips);
        }

        paid = shares;
        // Whatever goes wrong from here on, the hand is paid.
        mainPot.Amount = 0;
        Ledger.OnPaid();
        collected.numBustedPlayers = NumBustedPlayers();
        return collected;
    }

    /// <summary>What a seat is going to be paid.</summary>
    public int GetWinningsOf(Player player, int rakeToCome, IReadOnlyDictionary<Player, int>? takenBack = null) =>
        GetShares(rakeToCome, takenBack).Where(share => share.Player == player).Sum(static share => share.Chips);

    /// <summary>The XP for winning the main pot.</summary>
    public int CalculateWinningXP() => XPFor(PotSizeForXP(mainPot));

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

    /// <summary>The best of these seats and all that tie with it. Nobody asks for the hand of whoever is alone.</summary>
    private Player[] BestOf(PlayerList seats)
    {
        if (seats is [var last]) return [last];
        var candidates = ranking.Where(entry => seats.Contains(entry.Player)).ToArray();
        return [.. candidates.TakeWhile(entry => entry.Hand == candidates[0].Hand).Select(static entry => entry.Player)];
    }

    private int PotSizeForXP(Pot pot) => (pot.Amount / (10 * BigBlindAmount)) + 3;

    private int XPFor(int amount) => (int)MathF.Round(tableData.xpMultiplier * amount);

    /// <summary>What a seat gets out of the pot, and who has a right to that.</summary>
    public readonly record struct Share(Player Player, int Chips, PlayerList Rivals);
}

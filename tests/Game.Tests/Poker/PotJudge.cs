#pragma warning disable IDE0005 // The global usings contain these namespaces, too.
using Faceoff.GameCore.Cards;
using Faceoff.GameCore.Foundation;
using Faceoff.GameCore.GameFlow;

namespace Holdem.Tests;

/// <summary>Computes each payout a second time, to check the table. The table pays pot by pot, the judge hand by hand, the strongest first.</summary>
internal sealed class PotJudge : IDisposable
{
    private readonly GameController game;
    private readonly List<IDisposable> hearings = [];
    private readonly Dictionary<Player, int> returned = [], won = [], promised = [];
    private Stake[] stakes = [];
    private int pot, raked, shot;

    public PotJudge(GameController game)
    {
        this.game = game;
        hearings.Add(NotificationCenter.Hear(NotificationType.MatchStart, _ => shot = 0));
        hearings.Add(NotificationCenter.Hear(NotificationType.RakedChips, note => raked = (int)note.data!));
        hearings.Add(NotificationCenter.Hear(NotificationType.StealChips, note => shot += ((Player.CollectedFromPlayerInfo)note.data!).amount));
        hearings.Add(NotificationCenter.Hear(NotificationType.PlayerWon, note => Add(won, note)));
        hearings.Add(NotificationCenter.Hear(NotificationType.PlayerTakeBackMoneyFromPot, note =>
        {
            if (game.IsHandUnderWay) Look();
            else Add(returned, note);
        }));
        // Look at once, as the fold may end the hand in this frame.
        hearings.Add(NotificationCenter.Hear(NotificationType.PlayerFolded, _ =>
        {
            if (game.IsHandUnderWay) Look();
        }));
        hearings.Add(NotificationCenter.Hear(NotificationType.FaceoffReady, _ => Judge()));
    }

    /// <summary>The number of judged hands.</summary>
    public int Hands { get; private set; }

    /// <summary>The table's payouts that differ from the judge's.</summary>
    public List<string> Differences { get; } = [];

    private Table Table => game.Table;

    /// <summary>The part of the pot that players can win.</summary>
    private int Called => pot - stakes.Sum(static stake => stake.Returned + stake.Gone);

    /// <summary>The most chips that a seat may lose by rounding.</summary>
    private int OddChips => stakes.Length;

    public void Dispose() => hearings.ForEach(static hearing => hearing.Dispose());

    /// <summary>Notes that a player leaves after the last bet.</summary>
    public void NoteAbsentee(Player player) => stakes[player.localSeatIndex].IsAbsent = true;

    /// <summary>Notes the stacks and bets. Must be called in every frame.</summary>
    public void Look()
    {
        if (game.IsHandUnderWay)
        {
            foreach (var notes in (Dictionary<Player, int>[])[returned, won, promised]) notes.Clear();
            (pot, raked) = (Table.getPot().Amount, 0);
            stakes = [.. Table.Select(static player => new Stake(player))];
        }
        else if (game.isInFaceoffAnimation && promised.Count == 0)
        {
            foreach (var winner in Table.winners) promised[winner] = game.Payout.WinningsOf(winner);
        }
    }

    private static void Add(Dictionary<Player, int> notes, Notification note)
    {
        var info = (Player.CollectedFromPotInfo)note.data!;
        foreach (var (player, amount) in info.players.Zip(info.amounts)) notes[player] = notes.GetValueOrDefault(player) + amount;
    }

    private void Judge()
    {
        Hands++;
        Check(pot == stakes.Sum(static stake => stake.Part) + shot, $"nobody has put in {pot - shot}");
        var live = Array.FindAll(stakes, static stake => stake.IsInHand);
        if (Array.Find(stakes, static stake => stake.IsAbsent) is { } absentee) TakeAlong(absentee, live);
        foreach (var (stake, uncalled) in Array.ConvertAll(stakes, stake => (stake, stake.Part - CalledOf(stake, live)))) stake.TakeBack(uncalled);

        var called = Called;
        var rake = game.CurrentTableType == TableType.CashGame && !Table.IsInPreflop ? (int)(called * 0.05f) : 0;
        if (live is [var last])
        {
            last.Won = called - rake;
        }
        else
        {
            Share(live, rake);
            if (RunOff()) Share(live, rake);
        }

        foreach (var stake in stakes) Compare(stake);
        Check(raked == rake, $"the house takes {raked}, not {rake}");
        var odd = Called - raked - won.Values.Sum();
        Check(odd >= 0 && odd <= OddChips * live.Length, $"{odd} chips are left");
    }

    private void Compare(Stake stake)
    {
        var player = stake.Player;
        var (back, win) = (returned.GetValueOrDefault(player), won.GetValueOrDefault(player));
        Check(stake is not { IsInHand: true, Stack: 0, Part: 0, Returned: 0 }, $"{player.Name} plays for nothing");
        Check(back == stake.Returned, $"{player.Name} gets back {back}, not {stake.Returned}");
        Check(Math.Abs(win - stake.Won) <= OddChips, $"{player.Name} wins {win}, not {stake.Won:0.0}");
        Check(won.ContainsKey(player) == stake.Won > 0, $"{player.Name} counts as a winner of {win}, not {stake.Won:0.0}");
        Check(player.ChipStack == stake.Stack + back + win + stake.Gone, $"{player.Name} has {player.ChipStack}, after {stake.Stack} before");
        if (promised.TryGetValue(player, out var sum)) Check(sum == win, $"{player.Name} was promised {sum} and gets {win}");
    }

    /// <summary>Returns the part of a bet that can be won. The uncalled rest goes back to the player who made the bet.</summary>
    private int CalledOf(Stake stake, Stake[] live)
    {
        if (!stake.IsInHand && (!stake.Player.IsPlaying || !Array.TrueForAll(live, static stake => stake.IsAllIn))) return stake.Part;
        var others = stake.IsInHand ? stakes.Where(other => other != stake) : live;
        return Math.Min(stake.Part, others.Max(static other => other.Part));
    }

    /// <summary>Lets a leaver take home the chips in the pot that no remaining player can win, as no remaining player can match the leaver's bet.</summary>
    private void TakeAlong(Stake absentee, Stake[] live)
    {
        var (bet, reach) = (absentee.Part, live.Max(stake => stake.Part + (Table.isAutoShowingDown ? 0 : stake.Stack)));
        foreach (var gone in stakes.Where(stake => stake == absentee || !stake.Player.IsPlaying)) absentee.TakeFrom(gone, Math.Max(0, Math.Min(gone.Part, bet) - reach));
    }

    /// <summary>Shares out the pot, beginning with the best hand. A weaker hand wins only the part of each bet above the better hands' bets.</summary>
    private void Share(Stake[] live, int rake)
    {
        var all = Called;
        var left = (double)(all - rake) / all;
        double loose = all - stakes.Sum(static stake => stake.Part);
        var players = Array.FindAll(live, static stake => stake.Part > 0);
        var (taken, most) = (0, players.Max(static stake => stake.Part));
        foreach (var stake in live) stake.Won = 0;
        foreach (var equals in players.GroupBy(static stake => stake.Strength).OrderByDescending(static equals => equals.Key, StringComparer.Ordinal))
        {
            foreach (var stake in equals) stake.Won += loose * left / equals.Count();
            loose = 0;
            foreach (var claim in equals.Select(static stake => stake.Part).Distinct().Order().Where(claim => claim > taken).ToArray())
            {
                var heap = stakes.Sum(stake => Math.Clamp(stake.Part, taken, claim == most ? int.MaxValue : claim) - taken) * left;
                var sharers = equals.Where(stake => stake.Part >= claim).ToArray();
                foreach (var stake in sharers) stake.Won += heap / sharers.Length;
                taken = claim;
            }
        }
    }

    /// <summary>Players who win nothing take back half of their bet with a <see cref="CutDirt"/> card, unless another player's card stops it.</summary>
    private bool RunOff()
    {
        var protections = stakes.Where(static stake => stake.IsProtected).ToList();
        var runaways = Enumerable.Range(Table.DealerPosition, stakes.Length).Select(seat => stakes[seat % stakes.Length])
            .Where(static stake => stake is { IsInHand: true, CanRunOff: true, Won: 0 }).ToArray();
        foreach (var stake in runaways)
        {
            var seat = Array.IndexOf(stakes, stake);
            var stopper = protections.Where(other => other != stake).MinBy(other => (Array.IndexOf(stakes, other) - seat + stakes.Length) % stakes.Length);
            if (stopper is null) stake.TakeBack(stake.Part / 2);
            else protections.Remove(stopper);
        }

        return runaways.Length > 0;
    }

    private void Check(bool isSo, string otherwise)
    {
        if (!isSo) Differences.Add($"Hand {Hands}: {otherwise}. {string.Join("; ", stakes.Select(static stake => stake.ToString()))}; pot {pot}");
    }

    /// <summary>A player's stack and bet when the betting is over.</summary>
    private sealed class Stake(Player player)
    {
        private readonly bool wasInHand = player.IsInHand;
        private readonly bool wasProtected = player.GetADeployedCardDenier() is not null;

        public Player Player => player;

        public int Stack { get; } = player.ChipStack;

        /// <summary>Whether the player was missing at the roll call.</summary>
        public bool IsAbsent { get; set; }

        public bool IsInHand => wasInHand && !IsAbsent;

        public bool IsAllIn { get; } = player.IsAllIn;

        public bool CanRunOff { get; } = player.GetDeployedSceretCard<CutDirt>() is not null;

        public bool IsProtected => wasProtected && !IsAbsent;

        public int Part { get; private set; } = player.AmountInPot;

        public int Returned { get; private set; }

        /// <summary>The chips from the pot that a leaver takes home.</summary>
        public int Gone { get; private set; }

        public double Won { get; set; }

        /// <summary>Comparable as text: a letter for the category, and then the ranks that decide.</summary>
        public string Strength => string.Concat(player.GetBestHand().getValue().Select(static value => (char)('A' + value)));

        public void TakeBack(int chips)
        {
            Part -= chips;
            Returned += chips;
        }

        public void TakeFrom(Stake gone, int chips)
        {
            gone.Part -= chips;
            Gone += chips;
        }

        public override string ToString() =>
            $"{player.Name} {Stack}+{Part}+{Returned}{(IsInHand ? "" : " folded")}{(IsAllIn ? " all in" : "")}{(CanRunOff ? " CutDirt" : "")}{(IsProtected ? " protected" : "")} {Strength}";
    }
}

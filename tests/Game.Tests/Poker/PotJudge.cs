#pragma warning disable IDE0005 // The benchmark judges more hands, and knows no global usings.
using Faceoff.GameCore.Cards;
using Faceoff.GameCore.Foundation;
using Faceoff.GameCore.GameFlow;

namespace Holdem.Tests;

/// <summary>
/// Works out a second time what everybody gets at the end of a hand, from who has put in what, who holds what and which cards lie there. It goes by
/// the strength of the hands, the strongest first, where the table goes by pots.
/// </summary>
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
        // The hand may be over in the same frame.
        hearings.Add(NotificationCenter.Hear(NotificationType.PlayerFolded, _ =>
        {
            if (game.IsHandUnderWay) Look();
        }));
        hearings.Add(NotificationCenter.Hear(NotificationType.FaceoffReady, _ => Judge()));
    }

    /// <summary>The hands judged.</summary>
    public int Hands { get; private set; }

    /// <summary>Where the table has paid something else.</summary>
    public List<string> Differences { get; } = [];

    private Table Table => game.Table;

    /// <summary>What of the pot is played for.</summary>
    private int Called => pot - stakes.Sum(static stake => stake.Returned + stake.Gone);

    /// <summary>What splitting and rounding may cost a seat.</summary>
    private int OddChips => stakes.Length;

    public void Dispose() => hearings.ForEach(static hearing => hearing.Dispose());

    /// <summary>All bets are made, and somebody is about to be left out.</summary>
    public void NoteAbsentee(Player player) => stakes[player.localSeatIndex].IsAbsent = true;

    /// <summary>Looks at the table. It has to be called in every frame.</summary>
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

    /// <summary>
    /// What others have put in as well; or of somebody who is out of the hand, all that those could win who are still in it. Only who is all in can't win
    /// everything. Whoever has gone before all bets were made has left all of it.
    /// </summary>
    private int CalledOf(Stake stake, Stake[] live)
    {
        if (!stake.IsInHand && (!stake.Player.IsPlaying || !Array.TrueForAll(live, static stake => stake.IsAllIn))) return stake.Part;
        var others = stake.IsInHand ? stakes.Where(other => other != stake) : live;
        return Math.Min(stake.Part, others.Max(static other => other.Part));
    }

    /// <summary>
    /// Whoever goes now takes along what those who are there can't match, with all they could still bet: the own chips, and as many of each who went before.
    /// </summary>
    private void TakeAlong(Stake absentee, Stake[] live)
    {
        var (bet, reach) = (absentee.Part, live.Max(stake => stake.Part + (Table.isAutoShowingDown ? 0 : stake.Stack)));
        foreach (var gone in stakes.Where(stake => stake == absentee || !stake.Player.IsPlaying)) absentee.TakeFrom(gone, Math.Max(0, Math.Min(gone.Part, bet) - reach));
    }

    /// <summary>
    /// The strongest take from everybody as much as they have put in themselves, then the next take from what is left. What nobody can take that way goes to
    /// who has put in most.
    /// </summary>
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

    /// <summary>Who is paid nothing and has laid down a card for that takes back half, unless somebody else's protection stops it.</summary>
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

    /// <summary>What a seat has at stake when the betting is over.</summary>
    private sealed class Stake(Player player)
    {
        private readonly bool wasInHand = player.IsInHand;
        private readonly bool wasProtected = player.GetADeployedCardDenier() is not null;

        public Player Player => player;

        public int Stack { get; } = player.ChipStack;

        /// <summary>Gone when it was asked who is there.</summary>
        public bool IsAbsent { get; set; }

        public bool IsInHand => wasInHand && !IsAbsent;

        public bool IsAllIn { get; } = player.IsAllIn;

        public bool CanRunOff { get; } = player.GetDeployedSceretCard<CutDirt>() is not null;

        public bool IsProtected => wasProtected && !IsAbsent;

        public int Part { get; private set; } = player.AmountInPot;

        public int Returned { get; private set; }

        /// <summary>What its player has taken along.</summary>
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

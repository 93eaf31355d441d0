using Faceoff.Bench.Poker;
using Faceoff.Engine;
using Faceoff.GameCore.GameFlow;
using Faceoff.GameCore.Shell;
using Holdem;

namespace Faceoff.Bench.Economy;

/// <summary>Hands that players of three kinds have played against the game's bots, by the game's own rules. Evenings are drawn from it.</summary>
internal sealed class HandBook : IDisposable
{
    private const int BigBlind = 50;
    private const int Stack = 50 * BigBlind;
    private const string Row = "0,Bench,5,CashGame,no,20,100,0.25,Chips,,,1,0,50,,,bg_outdoors,Outdoors";

    private static readonly float[] Limits = [1f, 1.6f, 2.3f];

    /// <summary>How often somebody folds and calls who knows the odds, by how good they are.</summary>
    private static readonly (int Fold, int Call)[] Careful = [(100, 0), (30, 70), (0, 80), (0, 45)];

    private static readonly string[] HandNames =
        ["highCard", "pair", "twoPair", "threeOfAKind", "straight", "flush", "fullHouse", "fourOfAKind", "straightFlush", "royalFlush"];

    private readonly BareTable table = new(seed: 3);
    private readonly GameController game;
    private readonly Random random = new(3);
    private Player.CollectedFromPotInfo? paid;

    public HandBook()
    {
        game = table.Game;
        MenuManager.Instance.currentTableData = new(Row) { tableNumber = 1 };
        World.Current.Find<Faceoff.GameCore.TableView.ChipPlacer>()!.Destroy();
    }

    public void Dispose() => table.Dispose();

    private Table Table => game.Table;

    /// <param name="carelessness">How often the player calls without looking: 0 plays as the bots do, below 0 by the odds.</param>
    /// <param name="count">How many.</param>
    public PlayedHand[] Play(double carelessness, int count)
    {
        var hands = new PlayedHand[count];
        for (var i = 0; i < count; i++)
        {
            if (i % 200 == 0) Seat();
            foreach (var player in Table) player.ChipStack = Stack;
            hands[i] = PlayHand(carelessness);
        }

        return hands;
    }

    private void Seat()
    {
        PlayerList players = [];
        for (var seat = 0; seat < 5; seat++)
        {
            var player = new Player("Bot", Stack) { localSeatIndex = seat, heroIndex = (byte)seat };
            player.SetActorId(seat + 1);
            players.Add(player);
        }

        game.pokerTable = new(players, MenuManager.Instance.currentTableData!, dealerPosition: 0);
        game.SetupAvatarsForTable(5);
    }

    private PlayedHand PlayHand(double carelessness)
    {
        World.Current.Step(0.5);
        World.Current.Step(0.5);
        Table.StartNextMatch(shouldIncreaseBlinds: false);
        Table.GeneratePlayersHoleAndActionCards(isFirstMatch: true);
        Table.DealCommunityCards();
        Table.CollectAnte();
        foreach (var player in Table) player.amountAddedToPotThisBettingRound = 0;
        Table.PaySmallBlind();
        Table.PayBigBlind();
        while (true)
        {
            if (Table.EveryoneElseFolded())
            {
                Table.ReturnUncalledChips();
                game.RakePot();
                var winner = Table[Table.incrementIndexFaceoff(Table.CurrentSeatIndex)];
                var pot = Table.getPot().Amount;
                winner.ChipStack += pot;
                return Note(winner.localSeatIndex == 0 ? pot : 0, pot, null);
            }

            if (!Table.IsRoundOver() && !Table.isAutoShowingDown)
            {
                Table.isAutoShowingDown = Table.CheckForAutoFaceOff();
                Table.CurrentSeatIndex = Table.incrementIndex(Table.CurrentSeatIndex);
                Move(game.CurrentPlayer!, carelessness);
                continue;
            }

            if (Table.IsInRiverOrFaceoff) break;
            EndBettingRound();
        }

        Table.ReturnUncalledChips();
        Table.CalculateWinners(out _);
        game.RakePot();
        var whole = Table.getPot().Amount;
        using (Faceoff.GameCore.Foundation.NotificationCenter.Hear(
            Faceoff.GameCore.Foundation.NotificationType.PlayerWon, note => paid = (Player.CollectedFromPotInfo)note.data!)) Table.FaceOff();
        var index = paid!.players.FindIndex(static player => player.localSeatIndex == 0);
        return Note(index < 0 ? 0 : paid.amounts[index], whole, Table[0].IsFolded ? null : HandNames[Table[0].GetBestHand().getValue()[0] - 1]);
    }

    /// <summary>Weighs the hand against the odds as a bot does, but moves at once: there is no room that has to approve.</summary>
    private void Move(Player player, double carelessness)
    {
        var (pot, owed) = (Table.getPot(), player.AmountOwed);
        var isCareless = player.localSeatIndex == 0 && random.NextDouble() < carelessness;
        var band = Band(player, pot, owed);
        var (fold, call) = isCareless ? (0, 100)
            : player.localSeatIndex == 0 && carelessness < 0 ? Careful[band]
            : BotProfiles.Get((PlayingStyle)random.Next(3), band);
        var draw = random.Next(100);
        if (owed == 0 && draw < fold + call) player.Check(logAction: false);
        else if (draw < fold) player.Fold(logAction: false);
        else if (draw < fold + call) player.Call(logAction: false);
        else player.RaiseTo(Math.Max(player.GetRaiseOptions()[random.Next(3)], Table.MinRaise()), logAction: false);
    }

    private int Band(Player player, Pot pot, int owed)
    {
        if (owed == 0) return Limits.Length;
        var cards = player.GetHoleCards();
        if (Table.IsInPreflop && Player.IsWeakStart(cards.getCard(0).GetRank(), cards.getCard(1).GetRank())) return 0;
        var opponents = Table.Count(static other => !other.isBusted && !other.IsFolded) - 1;
        var odds = owed / (float)(pot.Amount + owed);
        var rate = HandEstimate.Of(cards, Table.getCommunityCards(), opponents, random.Next()) / odds;
        var band = Array.FindIndex(Limits, limit => rate < limit);
        return band < 0 ? Limits.Length : band;
    }

    private void EndBettingRound()
    {
        Table.lastPlayerIdWhoMadeBet = -1;
        foreach (var player in Table) player.amountAddedToPotThisBettingRound = 0;
        Table.getPot().amountToCall = 0;
        for (var cards = Table.IsInPreflop ? 3 : 1; cards > 0 && !Table.IsInRiverOrFaceoff; cards--) Table.ShowNextCard();
        Table.CurrentSeatIndex = Table.DealerPosition;
        Table.ResetAllPlayersTurn();
    }

    private PlayedHand Note(int payout, int pot, string? hand)
    {
        var isWinner = payout > 0;
        var xp = isWinner ? pot / (10 * BigBlind) + 3 : hand is null ? 0 : 1;
        return new(
            (Table[0].ChipStack - Stack) / (float)BigBlind, payout / (float)BigBlind, xp,
            isWinner ? Table.Count(static player => player.localSeatIndex != 0 && player.ChipStack == 0) : 0, isWinner ? hand : null);
    }
}

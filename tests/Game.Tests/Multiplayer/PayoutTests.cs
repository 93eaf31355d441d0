using System.Globalization;
using Faceoff.Game.Clients;
using Faceoff.Online.Protocol.Rooms;

namespace Faceoff.GameCore.Tests.Multiplayer;

/// <summary>
/// A player leaves or is disconnected between the last move of a hand and the next deal. FACEOFF_HANDS=100 tests that many hands, and FACEOFF_SEED other
/// moments.
/// </summary>
[Collection(nameof(PayoutTests))]
public sealed class PayoutTests(ITestOutputHelper output) : RoomRun
{
    private const int SitAndGo = 2;
    private const int ForFour = 3;

    /// <summary>The most seconds from the last move of a hand to the next deal.</summary>
    private const double LongestPayout = 14;

    /// <summary>The longest time until the service notices a disconnect.</summary>
    private static readonly TimeSpan LongestSilence = RoomHubNames.LongestSilence + TimeSpan.FromSeconds(1);

    private readonly Dictionary<IGameClient, Dictionary<(int Hand, int Seat), long>> books = [];

    [Theory]
    [InlineData(ForFour, true)]
    [InlineData(ForFour, false)]
    [InlineData(SitAndGo, true)]
    public void All_pay_the_same_players_and_no_chip_goes_to_nobody(int table, bool isEachHandCompared)
    {
        SitDown(table, isEachHandCompared);
        var hands = int.TryParse(Environment.GetEnvironmentVariable("FACEOFF_HANDS"), CultureInfo.InvariantCulture, out var wanted) ? wanted : 8;
        for (var i = 0; i < hands; i++)
        {
            PlayUntil(() => Clients.TrueForAll(client => client.Sight.Hand > 0 && client.Sight.Hand == Clients[0].Sight.Hand) || IsAnybodyOut, within: 600);
            if (IsAnybodyOut)
            {
                SitDown(table, isEachHandCompared);
                continue;
            }

            var (hand, leaver) = (Clients[0].Sight.Hand, Clients[Chance.Next(Clients.Count)]);
            PlayUntil(() => books[leaver].ContainsKey((hand, GameClient.All)) || IsAnybodyOut, within: 600);
            if (IsAnybodyOut) continue;
            var end = Now;
            // In every second hand, or in all hands if players can fold, wait for the roll call before the player leaves.
            if (i % 2 == 1 || !isEachHandCompared)
            {
                PlayUntil(() => Clients.Exists(client => books[client].ContainsKey((hand, GameClient.RollCall))), within: 20);
                PlayFor(0.5);
            }
            else PlayFor(LongestPayout * Chance.NextDouble());
            var moment = (Now - end).TotalSeconds;
            LeaveAndComeBack(leaver, table, hand, moment);
        }
    }

    /// <summary>
    /// All opponents have folded, and the winner is disconnected. He or she gets the pot only if the service has passed on the winner's message in the roll
    /// call.
    /// </summary>
    [Theory]
    [InlineData(false, true, false)]
    [InlineData(false, false, true)]
    [InlineData(true, true, false)]
    [InlineData(true, false, true)]
    public void Whoever_has_said_to_be_there_takes_the_pot_along(bool isLeading, bool isWordLost, bool isTaken)
    {
        var (leaver, other) = SitDownToFold(isLeading);
        PlayUntil(() => books[leaver].ContainsKey((1, GameClient.RollCall)), within: 60);
        var seat = leaver.Sight.ActorId;
        Networks[leaver].Break(LongestSilence, isWordLost);
        PlayUntil(() => leaver.Sight.Hand == 0 && other.Sight.Hand == 2, within: 60);
        Assert.Equal((isTaken, isTaken), (TakenHome(leaver) > GameClient.BuyIn, Page(other, 1).GetValueOrDefault(seat) > GameClient.BuyIn));
    }

    /// <summary>The others have received no message from the late joiner, and so return ante and blind.</summary>
    [Fact]
    public void Who_is_gone_before_anybody_has_heard_a_word_takes_home_what_was_brought()
    {
        for (var i = 0; i < 3; i++) Open(longestDelay: 0.2, shortestDelay: 0.2);
        var (first, second, late) = (Clients[0], Clients[1], Clients[2]);
        Meet(ForFour, first, second);
        PlayUntil(() => first.Sight is { Hand: 1, Move: > 3 }, within: 60);
        Meet(ForFour, late);
        PlayUntil(() => late.Sight.Hand > 0, within: 200);
        Networks[late].Break(LongestSilence, isLastWordLost: true);
        PlayUntil(() => !late.Sight.IsInRoom, within: 60);
        Assert.Equal(GameClient.BuyIn, TakenHome(late));
    }

    /// <summary>The disconnected player takes home the part of the bet that the others could not call. The table must not pay this part again.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_nobody_could_call_is_not_paid_as_well_when_it_has_gone_home(bool isLeading)
    {
        var (leaver, other) = SitDownToFold(isLeading);
        var seat = leaver.Sight.ActorId;
        // Don't choose a hand in which the player has the big blind: he or she would win without a bet.
        PlayUntil(() => Clients.TrueForAll(client => client.Sight.Move == 3 && client.Sight.Turn == seat), within: 100);
        foreach (var client in Clients) client.Do(nameof(GameClient.ImpoverishOthers), seat, 5);
        var (all, hand) = (leaver.Sight.Chips, leaver.Sight.Hand);
        PlayUntil(() => leaver.Sight.Move > 3, within: 20);
        Networks[leaver].Break(LongestSilence);
        PlayUntil(() => leaver.Sight.Hand == 0 && other.Sight.Hand > hand, within: 60);
        Assert.Equal(all, TakenHome(leaver) + Page(other, hand).Sum(entry => entry.Key == seat ? 0 : entry.Value));
    }

    /// <summary>Whether a player is out of the tournament for good.</summary>
    private bool IsAnybodyOut => Clients.Exists(static client => client.Sight.Place > 0);

    private void SitDown(int table, bool isEachHandCompared)
    {
        foreach (var client in Clients.ToArray()) Kill(client);
        for (var i = 0; i < 3; i++)
        {
            var client = Open();
            client.Do(nameof(GameClient.KeepBook), books[client] = [], isEachHandCompared);
            Meet(table, client);
        }
    }

    /// <summary>Opens a table where one player bets everything, and two fold each hand.</summary>
    private (IGameClient Winner, IGameClient Other) SitDownToFold(bool isWinnerLeading)
    {
        for (var i = 0; i < 3; i++)
        {
            var client = Open(longestDelay: 0.2, shortestDelay: 0.2);
            client.Do(nameof(GameClient.SetSeats), ForFour, (byte)3);
            client.Do(nameof(GameClient.KeepBook), books[client] = [], false);
            client.Do(i == (isWinnerLeading ? 0 : 1) ? nameof(GameClient.GoAllIn) : nameof(GameClient.GiveUp));
        }

        Meet(ForFour, [.. Clients]);
        return (Clients[isWinnerLeading ? 0 : 1], Clients[2]);
    }

    private void LeaveAndComeBack(IGameClient leaver, int table, int hand, double moment)
    {
        var seat = leaver.Sight.ActorId;
        // A tournament keeps the seat and chips only for a disconnected player, not for one who leaves.
        var isLineLost = table == SitAndGo || Chance.Next(2) == 0;
        Happens((isLineLost ? "loses the line " : "leaves ") + moment.ToString("0.0", CultureInfo.InvariantCulture) + " s after the last move", leaver);
        if (isLineLost) Networks[leaver].Break(LongestSilence);
        else leaver.Leave();
        IGameClient[] others = [.. Clients.Where(client => client != leaver)];
        PlayUntil(() => leaver.Sight.Hand == 0 && (Array.TrueForAll(others, client => client.Sight.Hand > hand) || IsAnybodyOut), within: 200);
        // A busted player may see the final place before the slowest client has paid the pot. Wait for that client.
        PlayFor(1);
        var paid = Array.ConvertAll(others, client => Page(client, hand));
        if (!paid[0].SequenceEqual(paid[1])) Fail($"{Write(paid[0])} here, {Write(paid[1])} there");
        var (taken, all) = (table == SitAndGo ? paid[0][seat] : books[leaver].GetValueOrDefault((hand, seat), TakenHome(leaver)), books[others[0]][(hand, GameClient.All)]);
        leaver.GoToTable(table);
        // A split may leave some chips to the house.
        if (all - taken - paid[0].Sum(entry => entry.Key == seat ? 0 : entry.Value) is < 0 or > 3) Fail($"Of {all}, {taken} went with {seat}: {Write(paid[0])}");
        output.WriteLine($"Hand {hand}, {moment:0.0} s, line lost: {isLineLost}, {taken} went with {seat}: {Write(paid[0])}");
    }

    private SortedDictionary<int, long> Page(IGameClient client, int hand) =>
        new(books[client].Where(entry => entry.Key.Hand == hand && entry.Key.Seat is not GameClient.All and not GameClient.RollCall).ToDictionary(static entry => entry.Key.Seat, static entry => entry.Value));

    private static string Write(SortedDictionary<int, long> page) => string.Join(' ', page.Select(static entry => $"{entry.Key}: ${entry.Value}"));
}

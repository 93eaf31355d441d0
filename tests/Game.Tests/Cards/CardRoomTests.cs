using System.Globalization;
using Faceoff.Game.Clients;
using Faceoff.GameCore.Tests.Multiplayer;

namespace Faceoff.GameCore.Tests.Cards;

/// <summary>
/// Players and bots use every kind of action card and every ability over slow connections, and sometimes cancel them. All clients of a room must keep the
/// same table state. For a longer test, FACEOFF_USES=5 asks for five uses of each card and ability.
/// </summary>
[Collection(nameof(CardRoomTests))]
public sealed class CardRoomTests : RoomRun
{
    private const int ForFive = 1;
    private const int Hands = 12;

    /// <summary>The most additional hands per required use, in case a card fails its dice roll again and again. Rarely, even fifty are too few.</summary>
    private const int MoreHands = 200;

    private const int KindsAtATable = 5;

    /// <summary>
    /// The action cards and heroes of each table. A table has only a few kinds of cards, so that each is soon played. One is always a secret card, as some
    /// cards need one as their target.
    /// </summary>
    public static TheoryData<byte[], Hero[]> Tables
    {
        get
        {
            var tables = new TheoryData<byte[], Hero[]>();
            foreach (var (number, kinds) in EveryKindTests.Kinds<ActionCard>().Order().Chunk(KindsAtATable).Index())
            {
                var heroes = Enumerable.Range(4 * number, 4).Select(static hero => (Hero)(hero % (int)Hero.MAX));
                tables.Add([.. kinds.Append(CardType.Snatch).Distinct().Select(static kind => (byte)kind)], [.. heroes]);
            }

            return tables;
        }
    }

    [Theory]
    [MemberData(nameof(Tables))]
    public void No_card_pulls_the_tables_apart(byte[] kinds, Hero[] heroes)
    {
        var uses = int.TryParse(Environment.GetEnvironmentVariable("FACEOFF_USES"), CultureInfo.InvariantCulture, out var value) ? value : 1;
        var clients = Array.ConvertAll(heroes, _ => Open());
        for (var i = 0; i < clients.Length; i++) clients[i].Do(nameof(GameClient.PlayCards), (byte)heroes[i], kinds);
        Meet(ForFive, clients);
        PlayHands(Hands);
        string[] names = [.. kinds.Select(static kind => ((CardType)kind).ToString()), .. heroes.Select(static hero => hero.ToString())];
        for (var more = 0; more < MoreHands * uses && IsAnyUnplayed(clients[0], uses, names); more++) PlayHands(1);
        foreach (var client in clients) client.Do(nameof(GameClient.CheckCards), uses, names);
        AssertNoComplaints();
        Assert.All(clients, static client => Assert.Equal(0, client.Sight.Mismatches));
    }

    private static bool IsAnyUnplayed(IGameClient client, int uses, string[] names)
    {
        client.Do(nameof(GameClient.CheckCards), uses, names);
        return client.TakeComplaints().Any();
    }
}

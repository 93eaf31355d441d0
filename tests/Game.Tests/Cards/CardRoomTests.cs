using System.Globalization;
using Faceoff.Game.Clients;
using Faceoff.GameCore.Tests.Multiplayer;

namespace Faceoff.GameCore.Tests.Cards;

/// <summary>
/// Every kind of card and every ability is used by players and bots of a room, on slow lines, called off now and then, and all tables stay alike.
/// For a longer evening, say how often each has to be used: FACEOFF_USES=5.
/// </summary>
[Collection(nameof(CardRoomTests))]
public sealed class CardRoomTests : RoomRun
{
    private const int ForFive = 1;
    private const int Hands = 12;

    /// <summary>For a card that never gets past its dice: once in some ten thousand tables, fifty hands are too few.</summary>
    private const int MoreHands = 200;

    private const int KindsAtATable = 5;

    /// <summary>
    /// So few cards that each is played in a dozen hands, and always a secret one for others to be aimed at. Each hero sits at two tables, so
    /// that all are tried with several kinds.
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

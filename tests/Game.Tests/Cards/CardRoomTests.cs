using Faceoff.Game.Clients;
using Faceoff.GameCore.Tests.Multiplayer;

namespace Faceoff.GameCore.Tests.Cards;

/// <summary>Every kind of card is played by players and bots of a room, on slow lines, called off now and then, and all tables stay alike.</summary>
[Collection(nameof(CardRoomTests))]
public sealed class CardRoomTests : RoomRun
{
    private const int ForFour = 3;
    private const int Hands = 12;
    private const int MoreHands = 50;
    private const int KindsAtATable = 5;

    /// <summary>So few that each is played in a dozen hands, and always a secret card for others to be aimed at.</summary>
    public static TheoryData<byte[]> Decks =>
    [
        .. EveryKindTests.Kinds<ActionCard>().Order().Chunk(KindsAtATable)
            .Select(static kinds => kinds.Append(CardType.Snatch).Distinct().Select(static kind => (byte)kind).ToArray()),
    ];

    [Theory]
    [MemberData(nameof(Decks))]
    public void No_card_pulls_the_tables_apart(byte[] kinds)
    {
        var clients = new[] { Open(), Open(), Open() };
        foreach (var client in clients) client.Do(nameof(GameClient.PlayCards), kinds);
        Meet(ForFour, clients);
        PlayHands(Hands);
        for (var more = 0; more < MoreHands && IsAnyUnplayed(clients[0], kinds); more++) PlayHands(1);
        foreach (var client in clients) client.Do(nameof(GameClient.CheckCards), kinds);
        AssertNoComplaints();
        Assert.All(clients, static client => Assert.Equal(0, client.Sight.Mismatches));
    }

    private static bool IsAnyUnplayed(IGameClient client, byte[] kinds)
    {
        client.Do(nameof(GameClient.CheckCards), kinds);
        return client.TakeComplaints().Any();
    }
}

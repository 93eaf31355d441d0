using Faceoff.GameCore.Tests.Multiplayer;

namespace Faceoff.GameCore.Tests.Cards;

/// <summary>Every kind of card is played by players and bots of a room, on slow lines, called off now and then, and all tables stay alike.</summary>
[Collection(nameof(CardRoomTests))]
public sealed class CardRoomTests : RoomRun
{
    private const int ForFour = 3;
    private const int Hands = 12;

    /// <summary>As many kinds as a deck holds.</summary>
    public static TheoryData<byte[]> Decks =>
        [.. EveryKindTests.Kinds<ActionCard>().Order().Select(static kind => (byte)kind).Chunk(GameConstants.MAXIMUM_ACTION_CARDS_IN_CUSTOM_DECK)];

    [Theory]
    [MemberData(nameof(Decks))]
    public void No_card_pulls_the_tables_apart(byte[] kinds)
    {
        var clients = new[] { Open(), Open(), Open() };
        foreach (var client in clients) client.Do(nameof(GameClient.PlayCards), kinds);
        Meet(ForFour, clients);
        PlayHands(Hands);
        foreach (var client in clients) client.Do(nameof(GameClient.CheckCards), kinds);
        AssertNoComplaints();
        Assert.All(clients, static client => Assert.Equal(0, client.Sight.Mismatches));
    }
}

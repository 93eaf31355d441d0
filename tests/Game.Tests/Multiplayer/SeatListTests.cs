/*
 * Pins the byte format of the seat list, the choice of bot ids, and the content of the two bot
 * name lists.
 */
using Faceoff.GameCore.Assets;
using Faceoff.Online.Protocol.Rooms;

namespace Faceoff.GameCore.Tests.Multiplayer;

/// <summary>Who sits where, and who the bots are.</summary>
public sealed class SeatListTests : GameRun
{
    [Fact]
    public void The_list_of_seats_travels_as_all_clients_know_it()
    {
        ActorIdWithHeroSelection[] list = [new(1, 255, false), new(Player.BOT_OFFSET_INDEX, 3, true)];
        var bytes = ActorIdWithHeroSelection.Write(list);
        // Little-endian: the count 2 in four bytes, then six bytes per seat for id, hero and
        // late-join flag. The bot's id 9BFFFF7F is 0x7FFFFF9B, which is int.MaxValue - 100.
        Assert.Equal("0200000001000000FF009BFFFF7F0301", Convert.ToHexString(bytes));
        Assert.Equal(list, ActorIdWithHeroSelection.Read(bytes));
        // A list cut short by one byte reads as empty, without the intact first seat.
        Assert.Empty(ActorIdWithHeroSelection.Read(bytes[..^1]));
    }

    [Fact]
    public void A_bot_gets_the_first_id_that_nobody_has()
    {
        const int first = Player.BOT_OFFSET_INDEX;
        Assert.Equal(first, MultiplayerManager.GetNextFreeBotId(null));
        // The gap at first + 1 is filled, although first + 2 is taken.
        Assert.Equal(first + 1, MultiplayerManager.GetNextFreeBotId([5, first, first + 2]));
    }

    [Fact]
    public void Bots_have_thousands_of_names()
    {
        GameAssets.AddTo(World.Resources);
        Assert.Equal((2267, 1797), (RandomNameGenerator.femaleNames.Length, RandomNameGenerator.maleNames.Length));
        Assert.All([RandomNameGenerator.femaleNames, RandomNameGenerator.maleNames], static names =>
        {
            // Equal only if the names are already in ordinal order without duplicates.
            Assert.Equal(names.Distinct().Order(StringComparer.Ordinal), names);
            Assert.DoesNotContain(names, static name => name.Length is < 2 or > 13 || !char.IsAsciiLetterUpper(name[0]) || !name.All(char.IsAsciiLetter));
        });
    }
}

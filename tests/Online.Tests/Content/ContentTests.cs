/*
 * Checks that the service accepts its shipped content and refuses content with a mistake, naming
 * the file and the line. The constructor copies the shipped files to a temporary folder, where a
 * test can damage them before it loads them with GameContent. Other tests load them intact and
 * compare values across files, such as prices, start chips, card packs and the rewards of the
 * weekly boards.
 */
using System.Globalization;
using Faceoff.Online.Content;
using Faceoff.Online.Hosting;

namespace Faceoff.Online.Tests.Content;

public sealed class ContentTests : IDisposable
{
    private readonly TestFolder folder = new();
    private readonly string content;

    public ContentTests()
    {
        content = Path.Combine(folder.Path, "content");
        Directory.CreateDirectory(content);
        // xUnit creates a new instance for each test case, so a file that one case breaks is whole
        // again for the next.
        foreach (var file in Directory.GetFiles(folder.Settings.ContentFolder)) File.Copy(file, Path.Combine(content, Path.GetFileName(file)));
    }

    public void Dispose() => folder.Dispose();

    [Theory]
    [InlineData("accounts.json", "10000", "10000.5", "startChips")]
    [InlineData("accounts.json", "\"startGold\": 150,", "", "startGold")]
    [InlineData("prices.json", "\"Common\": 40", "\"Common\": 0", "1 or more")]
    [InlineData("prices.json", "\"Cowgirl\": 250,", "", "16 heroes")]
    [InlineData("sacks.json", "\"probability\": 0.25", "\"probability\": 25", "probability")]
    [InlineData("sacks.json", "\"speechBubble\"", "\"cardBox\"", "cardBox")]
    [InlineData("sacks.json", "\"speechBubble\"", "\"cardPack\"", "rarity")]
    [InlineData("goals.json", "achievement_winHand_10_flush", "achievement_winHand_10_flash", "achievement_<type>")]
    [InlineData("goals.json", "\"500Chips\"", "\"500Crisps\"", "500Crisps")]
    [InlineData("goals.json", "achievement_login_7", "achievement_login_3", "twice")]
    [InlineData("speechBubbles.json", "\"animationID\": 3", "\"animationID\": 4", "face of their number")]
    [InlineData("leaderboards.json", "4_10-3000Chips", "10_4-3000Chips", "10_4")]
    [InlineData("leaderboards.json", "1-100Gold", "1-1Sack-Rare", "group of ranks")]
    public void A_broken_file_stops_the_service_and_says_where(string file, string right, string wrong, string reason)
    {
        var path = Path.Combine(content, file);
        var text = File.ReadAllText(path);
        // Only the first occurrence is replaced. If a shipped file no longer contains the text,
        // the index is -1 and the slice below throws, so the case can't pass without having broken
        // anything.
        var place = text.IndexOf(right, StringComparison.Ordinal);
        File.WriteAllText(path, text[..place] + wrong + text[(place + right.Length)..]);

        var message = Assert.Throws<ContentException>(() => new GameContent(content, new TuningTables(folder.Path))).Message;

        Assert.StartsWith(path + ", line ", message, StringComparison.Ordinal);
        Assert.Contains(reason, message, StringComparison.Ordinal);
    }

    [Fact]
    public void With_the_game_s_own_tables_everything_has_a_price_and_a_new_player_can_sit_down()
    {
        var tables = new TuningTables(new OnlineSettings().TablesFolder);
        var shipped = new GameContent(content, tables);
        string[] kinds = ["avatar_", "actionCard_", "sack_"];
        // The expected counts stand in the order of kinds: 16 heroes, one price for each action
        // card, and four sacks.
        Assert.Equal([16, shipped.Cards.Count, 4], kinds.Select(kind => shipped.GoodsPrices.Keys.Count(code => code.StartsWith(kind, StringComparison.Ordinal))));
        // A sack finds something new for a beginner in each rarity.
        Assert.All(Enum.GetValues<Rarity>(), rarity => Assert.Contains(shipped.Cards, card => card.Rarity == rarity && card.UnlockLevel != 1));

        var rows = tables.Rows("Tables")!;
        // The first row holds the heads and the second the first table. If that had a big blind of
        // 50 and a maximum of 100 big blinds, a new account would need 5000 chips.
        int Cell(string head) => int.Parse(rows[1][Array.IndexOf(rows[0], head)], CultureInfo.InvariantCulture);
        Assert.True(shipped.NewAccount.StartChips >= Cell("bigBlind") * Cell("MaxBuyInBigBlinds"));
    }

    [Fact]
    public void The_rarer_the_card_the_less_often_a_pack_holds_it_and_the_more_it_is_worth()
    {
        var pack = new CardPack(Rarity.Epic, Rarity.Rare, 0.5, 0.2, 0.05, 5, 60);
        // The chances are limits on one number and aren't added up: below 0.05 is legendary, below
        // 0.2 epic, below 0.5 rare, and the rest common. A number equal to a limit falls to the
        // commoner side, so 0.05 gives an epic card and 0.5 a common one.
        Assert.Equal([Rarity.Legendary, Rarity.Epic, Rarity.Epic, Rarity.Rare, Rarity.Common], new[] { 0.04, 0.05, 0.19, 0.3, 0.5 }.Select(pack.Draw));
        var shipped = new TuningTables(new OnlineSettings().TablesFolder).CardPacks();
        Assert.Equal(4, shipped.Count);
        Assert.All(shipped, pack => Assert.True(pack.Legendary <= pack.Epic && pack.Epic <= pack.Rare));
        Assert.Equal(shipped.Select(pack => pack.Gold).Order(), shipped.Select(pack => pack.Gold));
    }

    /// <summary>Compares prizes by what their chips or gold cost in the store's packs of this size.</summary>
    [Theory]
    [InlineData("common")]
    [InlineData("epic")]
    [InlineData("vip")]
    public void No_place_on_a_weekly_board_wins_more_than_the_one_before_it(string size)
    {
        var shipped = new GameContent(content, new TuningTables(folder.Path));
        foreach (var rewards in shipped.Leaderboards.Boards.SelectMany(static board => new[] { board.Rewards, board.RewardsOfFew }))
        {
            var worth = Board.Groups(rewards).Select(group => Reward.Parse(group.Reward).Sum(Price)).ToList();
            // Equal worth is allowed, as sorting leaves it in place; only a rise from one group to
            // the next fails.
            Assert.True(worth.SequenceEqual(worth.OrderDescending()), rewards);
        }

        // Looks up the pack by type and size, such as chips_common. If a pack of 500 cost 5, a
        // prize of 100 would be worth 1. Each type of prize on a board therefore needs a pack of
        // each tested size.
        decimal Price(Reward prize)
        {
            var pack = shipped.Prices.Packs[$"{prize.Type.ToLowerInvariant()}_{size}"];
            return prize.Amount * pack.Price / pack.Amount;
        }
    }

    [Fact]
    public void The_line_is_the_one_to_mend()
    {
        var path = Path.Combine(content, "prices.json");
        var lines = File.ReadAllLines(path);
        var line = Array.FindIndex(lines, text => text.Contains("\"Granny\"", StringComparison.Ordinal));
        lines[line] = "    \"Granny\": -4,";
        File.WriteAllLines(path, lines);
        var message = Assert.Throws<ContentException>(() => new GameContent(content, new TuningTables(folder.Path))).Message;
        // The array counts from 0 and the message from 1.
        Assert.Contains($"line {line + 1}:", message, StringComparison.Ordinal);
    }
}

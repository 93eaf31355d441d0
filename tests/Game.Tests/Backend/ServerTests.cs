/*
 * Checks how the game reads and passes on what comes from the server: single values, messages,
 * leaderboards, times, the list of allowed builds, experience tables, owned goods and the card
 * deck. Most tests hand a JSON text or a page straight to the class that reads it. Where a
 * connection is needed, RefusingAccounts takes the place of the account service and holds its
 * replies until Dispatch is called. One test answers a real HTTP request over a local socket.
 */
using System.Net;
using System.Net.Sockets;
using System.Text.Json.Nodes;
using Faceoff.GameCore.Assets;
using Faceoff.GameCore.Data.Server;
using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.GameCore.Tests.Backend;

/// <summary>How the game reads what the server says.</summary>
public class ServerTests : GameRun
{
    [Theory]
    [InlineData("7", "7", 7, null)]
    [InlineData("7.5", "7.5", null, null)]
    [InlineData("\"7\"", "7", null, null)]
    [InlineData("true", "true", null, true)]
    [InlineData("\"true\"", "true", null, null)]
    [InlineData("{\"a\":[1]}", "{\"a\":[1]}", null, null)]
    public void A_value_is_read_as_what_it_is_or_as_text(string json, string text, int? number, bool? flag)
    {
        var data = new HxServerData($"{{\"value\":{json}}}");
        Assert.Equal(text, data.GetString("value"));
        // A number must be a whole one and not in quotes, so both 7.5 and "7" are refused and not
        // rounded or converted.
        if (number is null) Assert.Throws<FormatException>(() => data.GetInt("value"));
        else Assert.Equal(number, data.GetInt("value"));
        if (flag is null) Assert.Throws<FormatException>(() => data.GetBool("value"));
        else Assert.Equal(flag, data.GetBool("value"));
        // A missing value is no error and gives an empty text or null. A missing object does
        // throw.
        Assert.Equal(("", null, null), (data.GetString("other"), data.GetInt("other"), data.GetBool("other")));
        Assert.Throws<KeyNotFoundException>(() => data.GetHxServerData("other"));
    }

    [Fact]
    public void Messages_go_to_those_who_asked_and_wait_at_the_server_until_somebody_does()
    {
        var accounts = new RefusingAccounts();
        OnlineServices.Instance.Connect(new("http://127.0.0.1"), accounts);
        var handler = new HxServerCallbackHandler();
        var heard = new List<string>();
        handler.Init();
        // Init alone must not listen, because the service would then hand over messages that
        // nobody has asked for yet.
        Assert.False(accounts.IsListenedTo);

        handler.RegisterToCallback("prize", First);
        handler.RegisterToCallback("prize", Second);
        accounts.Push(new("prize", new JsonObject { ["rank"] = 2 }, "summary", "title", "subtitle"));
        handler.UnregisterFromCallback("prize", First);
        accounts.Push(new("prize", [], "", "", "", Notification: true));
        accounts.Push(new("other", [], "", "", ""));
        // First has left before the second message, which has no title. The message of type
        // "other" reaches nobody and leaves no error.
        Assert.Equal(["first 2 False", "second title", "second "], heard);

        handler.UnregisterFromCallback("never", First);
        // The log line is compared letter by letter, so the two texts have to change together.
        Assert.Equal(["Unable to unregiser callback of type: never"], TakeLines(LogLevel.Error));

        void First(HxServerData data) => heard.Add($"first {data.GetInt("rank")} {data.GetBool("notification")}");
        void Second(HxServerData data) => heard.Add("second " + data.GetString("title"));
    }

    [Fact]
    public void A_weekly_board_is_shown_with_what_is_known_of_it()
    {
        var accounts = new RefusingAccounts
        {
            Allowed = { typeof(NamedEvent) },
            Answer = """{"scriptData":{"description_0_0":"1-50Gold","allData_0_0":{"data":[{"userName":"Jo"},{"rank":2.0,"amount":1500.9}]},"description_1_0":"1-50Gold"}}""",
        };
        OnlineServices.Instance.Connect(new("http://127.0.0.1"), accounts);
        List<HxServerLeaderboardsDataCollector>? boards = null;
        new HxServerLeaderboards().GetAllLeaderboardsData(10, 50, loaded => boards = loaded);
        // The reply waits in a queue until this call, and boards stays null before it.
        accounts.Dispatch();
        // Each entry lacks some fields, which become 0 or an empty text. The amount of 1500.9 is
        // cut to 1500, not rounded.
        Assert.Equal([new("", 0, "", "Jo", 0), new("", 2, "", "", 1500)], boards![0].players);
        // The second board has a description but no data, and must still be in the list.
        Assert.Empty(boards[1].players);
    }

    /// <summary>
    /// 8 March 2026 is a Sunday and already counts towards the 16th, not towards the Monday one
    /// minute later.
    /// </summary>
    [Theory]
    [InlineData("2026-03-08T23:59:00Z", "2026-03-16")]
    [InlineData("2026-03-09T00:00:00Z", "2026-03-16")]
    [InlineData("2026-03-11T00:00:00Z", "2026-03-16")]
    [InlineData("2026-03-14T12:00:00Z", "2026-03-16")]
    public void Other_heroes_are_free_from_a_monday_on(string now, string monday)
    {
        var time = DateTimeOffset.Parse(now, GameCulture.Numbers);
        var handler = new BackendManagerTimeBasedEventHandler();
        handler.SyncTime(time.ToUnixTimeMilliseconds());
        // Comparing two DateTime values ignores whether they are UTC or local, so the parsed date
        // needs no kind.
        Assert.Equal((time.UtcDateTime, DateTime.Parse(monday, GameCulture.Numbers)), (handler.serverUTCTime, handler.nextHeroesTime));
    }

    [Fact]
    public void Everybody_has_the_same_free_heroes_for_a_week()
    {
        // The choice of free heroes follows from the week number, so a fixed number gives a fixed
        // list.
        HeroBustManager.weekNumber = 1;
        HeroBustManager.SetFreeWeeklyHeroes();
        PlayerData.boughtHeroes.Add((int)Hero.Django);
        int[] playable = [(int)Hero.UnionSoldier, (int)Hero.ScoutMale, (int)Hero.Hero, (int)Hero.Granny, (int)Hero.Gunslinger, (int)Hero.Django];
        // Goes through all heroes below MAX, so it also finds one that is open but shouldn't be.
        // Django is in the list because he was bought.
        Assert.Equal(playable.Order(), Enumerable.Range(0, (int)Hero.MAX).Where(static hero => !HeroBustManager.IsHeroLocked(hero)));
    }

    /// <summary>
    /// Version and build must match in the same entry: this build listed under 0.9 doesn't help.
    /// Spaces and 1.00 for 1.0 do no harm. An entry that can't be read is logged, and the ones
    /// after it still count.
    /// </summary>
    [Theory]
    [InlineData("1.0:1", false, 0)]
    [InlineData(" 1.00:{0} \n", true, 0)]
    [InlineData("0.9:1|1.0:{0}", true, 0)]
    [InlineData("1.0:1|0.9:{0}", false, 0)]
    [InlineData("1.0;{0}", false, 1)]
    [InlineData("1.0:12x|1.0:{0}", true, 1)]
    public void Only_listed_builds_may_play(string page, bool mayPlay, int errors)
    {
        Assert.Equal(mayPlay, VersionChecker.VerifyVersions(VersionChecker.GetAllowedVersionInfos(WithThisBuild(page))));
        Assert.Equal(errors, TakeLines(LogLevel.Error).Length);
    }

    [Theory]
    [InlineData("1.0:{0}", HttpStatusCode.OK, true)]
    [InlineData("1.0:{0}", HttpStatusCode.NotFound, false)]
    [InlineData("", HttpStatusCode.OK, false)]
    [InlineData("", HttpStatusCode.BadGateway, false)]
    public async Task The_list_comes_from_the_service(string page, HttpStatusCode status, bool mayPlay)
    {
        page = WithThisBuild(page);
        // Port 0 lets the system choose a free port, which the address below takes from the
        // listener.
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        OnlineServices.Instance.Connect(new($"http://{listener.LocalEndpoint}/"), new RefusingAccounts());
        var check = CoroutineRunner.RunCoroutine(VersionChecker.CheckCoroutine());
        // No frame has been played since the check began, so it must send its request right at its
        // start.
        using var line = await listener.AcceptTcpClientAsync(TestContext.Current.CancellationToken);
        using var request = new StreamReader(line.GetStream());
        Assert.StartsWith("GET /faceoff/faceoff.html ", await request.ReadLineAsync(TestContext.Current.CancellationToken), StringComparison.Ordinal);
        while (await request.ReadLineAsync(TestContext.Current.CancellationToken) is { Length: > 0 }) continue;
        // The length in characters is the length in bytes only because the page is plain ASCII.
        line.Client.Send(System.Text.Encoding.ASCII.GetBytes($"HTTP/1.1 {(int)status} {status}\r\nContent-Length: {page.Length}\r\n\r\n{page}"));
        while (check.IsRunning)
        {
            // The check goes on only while frames are played, and the short wait gives the answer
            // time to arrive.
            Play(1);
            await Task.Delay(1, TestContext.Current.CancellationToken);
        }

        Assert.Equal(mayPlay, VersionChecker.mirabexWebAuth);
        // A proxy answers "Bad Gateway" while the service restarts. So the service itself has not answered.
        Assert.Equal(status == HttpStatusCode.BadGateway, VersionChecker.IsUnanswered);
        // An empty page with status OK lets nobody play, but isn't an error.
        Assert.Equal(status == HttpStatusCode.OK ? 0 : 1, TakeLines(LogLevel.Error).Length);
    }

    [Fact]
    public void Levels_take_more_and_more_experience()
    {
        GameAssets.AddTo(World.Resources);
        var first = XPInfoManager.GetXPRequiredToReachNextLevel(1);
        Assert.All(Enumerable.Range(1, 99), static level =>
            Assert.True(XPInfoManager.GetXPRequiredToReachNextLevel(level) < XPInfoManager.GetXPRequiredToReachNextLevel(level + 1)));
        XPInfoManager.UpdateFromGoogle("""[{"xp":100},{"xp":200},{"xp":300}]""");
        // Level 7 is beyond the three entries and takes the last one, 300.
        Assert.Equal([100, 200, 300], new[] { 1, 2, 7 }.Select(XPInfoManager.GetXPRequiredToReachNextLevel));
        // The total adds up the entries so far, so level 2 needs 100 + 200. It stays at 600 beyond
        // the last entry.
        Assert.Equal([0, 100, 300, 600], new[] { 0, 1, 2, 9 }.Select(XPInfoManager.GetTotalXPRequiredToReachNextLevel));
        // Init must bring back the values from before the update.
        XPInfoManager.Init();
        Assert.Equal(first, XPInfoManager.GetXPRequiredToReachNextLevel(1));
    }

    [Fact]
    public void Experience_and_levels_only_grow_and_tutorials_give_none()
    {
        var changes = new List<(NotificationType, int)>();
        NotificationCenter.AddListener(Hear, NotificationType.XPChanged);
        NotificationCenter.AddListener(Hear, NotificationType.LevelChanged);
        PlayerData.XpIncriment(0);
        PlayerData.XpIncriment(50);
        FTUEManager.IsInTutorial = true;
        PlayerData.XpIncriment(50);
        FTUEManager.IsInTutorial = false;
        PlayerData.LevelIncriment(97, saveNow: false);
        PlayerData.LevelIncriment(5, saveNow: false);
        // The second 50 fell into the tutorial and doesn't count. 97 and 5 levels would lead
        // beyond 100, where the level stops.
        Assert.Equal((50, 100), (PlayerData.XpGet(), PlayerData.LevelGet()));
        // Adding 0 tells nobody. The last note carries the 5 that were asked for, though fewer
        // levels were gained.
        Assert.Equal([(NotificationType.XPChanged, 50), (NotificationType.LevelChanged, 97), (NotificationType.LevelChanged, 5)], changes);
        Assert.Single(TakeLines(LogLevel.Error));

        void Hear(Notification note) => changes.Add((note.type, (int)note.data!));
    }

    [Fact]
    public void What_only_newer_games_know_does_not_keep_the_player_out()
    {
        GameAssets.AddTo(World.Resources);
        const string owned = """
            {"avatar_Cowgirl":1,"avatar_newcomer":1,"actionCard_dirtytrick":1,"actionCard_max":1,"sack_rare":3,"sack_max":1,"speechBubble_4":1,"speechBubble_x":1}
            """;
        HxServerManager.Instance.virtualGoods.Init(owned, "{}", "{}", "{}");
        Assert.Equal([(int)Hero.Cowgirl], PlayerData.boughtHeroes);
        Assert.Equal((byte)CardType.DirtyTrick, PlayerData.UnlockedCards[0]);
        // The names "max" match the end marks of the enums, which are no goods and must not be
        // unlocked.
        Assert.DoesNotContain((byte)CardType.MAX, PlayerData.UnlockedCards);
        // One place for each kind of sack. The three rare ones are at index 1, and the unknown
        // kind is left out.
        Assert.Equal([0, 3, 0, 0], IAPShop.Instance.sackManager.GetOwnedSacks());
        Assert.Equal([4], SpeechBubbleManager.IndexesOwned);
    }

    [Theory]
    [InlineData("\"[3, 7, 12]\"", new byte[] { 3, 7, 12 })]
    [InlineData("[3,7,12]", new byte[] { 3, 7, 12 })]
    [InlineData("\"\"", new byte[0])]
    [InlineData("\"[]\"", new byte[0])]
    public void A_deck_is_read_however_it_was_kept(string deck, byte[] expected)
    {
        // The deck arrives as an array or as a text that contains one, and an empty text means no
        // cards.
        PlayerData.ExtractFromServerData(new HxServerData($"{{\"xp\":5,\"level\":150,\"favoriteHero\":255,\"customCardsDeck\":{deck}}}"));
        Assert.Equal(expected, PlayerData.customCardsDeck);
        Assert.Equal((5, 150, (byte)Hero.UNKNOWN), (PlayerData.XpGet(), PlayerData.LevelGet(), PlayerData.FavoriteHero));
        // Reading from the server must not count as a change, or the game would send the same data
        // back.
        Assert.False(PlayerData.shouldSavePlayerData!.isDirty);
    }

    /// <summary>
    /// Attributes accept only constants, so the cases hold {0} and the build number is put in at
    /// run time.
    /// </summary>
    private static string WithThisBuild(string page) => page.Replace("{0}", $"{VersionChecker.LocalBundleVersion}", StringComparison.Ordinal);
}

/*
 * Follows the player's deeds from the game to the server and back. Deeds are noted with WinChips
 * or AddAchievementToPush, ForcePushAchievements sends them, and progress is read once the answer
 * has come, so most tests wait for Line.IsIdle or for the state itself. Line is the connection,
 * which tests slow down, cut or kill. Machine is the disk from which the game starts, so a second
 * Load is a restart with whatever was kept there. Load has to come before anything that reads
 * Goals.
 */
using Faceoff.GameCore.Tests.Backend;
using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.GameCore.Tests.Economy;

/// <summary>The player's progress towards goals, which the game reports to the server, and the rewards.</summary>
public class GoalTests : AccountRun
{
    private const string Small = "achievement_winChips_10000";
    private const string Large = "achievement_winChips_100000";

    private static AchievementsAndMissionsManager Goals => AchievementsAndMissionsManager.Instance;

    /// <summary>
    /// Read from the goal of 100,000, which goes on counting after the smaller one is earned. After
    /// three wins of 6,000 the small goal stands at 12,000 and this one at 18,000.
    /// </summary>
    private static int Won => Goals.achievements.GetData(Large)!.progress;

    private static int TimesBack => Goals.achievements.GetData("achievement_login_7")!.progress;

    /// <summary>
    /// Looked up at each use, because loading the account replaces the goal objects. A test that
    /// needs the old object keeps it in a variable.
    /// </summary>
    private static AchievementData Prize => Goals.achievements.GetData(Small)!;

    [Fact]
    public void Each_hand_counts_for_its_own_goal_also_after_the_game_was_killed()
    {
        Load();
        Goals.serverPusher.AddAchievementToPush("achievement_winHand", 1, additionalData: "flush");
        Goals.serverPusher.AddAchievementToPush("achievement_winHand", 1, additionalData: "pair");
        Goals.serverPusher.AddAchievementToPush("achievement_winHand", 1, additionalData: "pair");
        // The pair won during the tutorial must not count, so two of the three pairs remain.
        FTUEManager.IsInTutorial = true;
        Goals.serverPusher.AddAchievementToPush("achievement_winHand", 1, additionalData: "pair");
        FTUEManager.IsInTutorial = false;
        PlayFor(1);
        // No push was forced before the connection dies, so the counts have to survive the
        // restart.
        Line.IsDead = true;

        Load();
        PlayUntil(() => Line.IsIdle);
        PlayFor(1);
        Assert.Equal([1, 2, 0], new[] { "10_flush", "25_pair", "25_twoPair" }.Select(static hand => Goals.achievements.GetData("achievement_winHand_" + hand)!.progress));
    }

    [Fact]
    public void A_goal_is_announced_once_and_paid_once()
    {
        Load();
        var banners = new List<string>();
        var answers = new List<bool>();
        NotificationCenter.AddListener(note => banners.Add((string)note.data!), NotificationType.ShowNotificationBanner);
        // The goal is not earned yet, so the claim is answered with false and logs one error.
        Prize.Claim(answers.Add);
        PlayUntil(() => answers.Count == 1);
        Assert.Single(TakeLines(LogLevel.Error));
        Goals.WinChips(6000);
        // The two wins make 12,000 and pass the limit within one push. The third win is pushed
        // separately and must not bring a second banner.
        Goals.WinChips(6000);
        Goals.ForcePushAchievements();
        PlayUntil(() => banners.Count > 0);
        Goals.WinChips(6000);
        Goals.ForcePushAchievements();
        PlayFor(2);
        Assert.Equal(["Achieved: “Win 10,000 chips”. Your pay waits in the book."], banners);
        Assert.Equal((1, 12000, 18000), (Goals.achievements.NumEarnedButUnclaimed, Prize.progress, Won));

        Prize.Claim(answers.Add);
        PlayUntil(() => answers.Count == 2);
        Prize.Claim(answers.Add);
        PlayFor(1);
        // The third claim comes after the pay and gets no answer at all, so the list still has two
        // entries.
        Assert.Equal([false, true], answers);
        Assert.Equal(0, Goals.achievements.NumEarnedButUnclaimed);
        Load();
        // The player starts with 150 gold, so 160 means that the pay of 10 came once, although it
        // was claimed again and the game restarted.
        Assert.Equal((160, 0, true), (PlayerData.currency.gold!.visualVal, Goals.achievements.NumEarnedButUnclaimed, Prize.isClaimed));
    }

    [Fact]
    public void A_goal_that_is_paid_while_the_account_is_loaded_anew_is_not_offered_again()
    {
        // The delay keeps the claim and the loading of the account under way at the same time.
        Load(delay: 1);
        Goals.WinChips(12_000);
        Goals.ForcePushAchievements();
        PlayUntil(() => Prize.isEarned);
        var (shown, isPaid) = (Prize, false);
        HxServerManager.Instance.LoadAccount();
        shown.Claim(paid => isPaid = paid);
        PlayUntil(() => isPaid);
        Assert.NotSame(shown, Prize);
        // The claim was made on the old object, but the goal that the reloaded account shows must
        // be marked as paid too.
        Assert.Equal((true, true, 0), (shown.isClaimed, Prize.isClaimed, Goals.achievements.NumEarnedButUnclaimed));
    }

    [Fact]
    public void What_was_won_out_of_reach_counts_once_however_much_was_saved_after_it()
    {
        Load();
        Line.IsUp = false;
        Goals.WinChips(6000);
        Goals.ForcePushAchievements();
        // Many later saves must not push out the one unsent report of progress.
        for (var hand = 0; hand < 40; hand++) PlayerData.shouldSavePlayerData!.InstantSave();
        PlayFor(1);

        Load();
        PlayUntil(() => Line.IsIdle);
        // The first start delivers the chips; this second one shows that they are not delivered
        // again.
        Load();
        Assert.Equal(6000, Won);
    }

    /// <summary>Starts the game three times from the same old files. The chips won before count only once, but each start counts as a new day.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void However_often_an_older_file_is_put_back_each_deed_counts_once(bool hasUnanswered)
    {
        Load();
        // With the line down, the push of 4,000 stays unanswered, and the 2,000 after it are not
        // yet pushed when the files are copied.
        Line.IsUp = !hasUnanswered;
        Goals.WinChips(4000);
        if (hasUnanswered) Goals.ForcePushAchievements();
        Goals.WinChips(2000);
        PlayFor(1);
        // The copy knows of 6,000 chips. The live game then wins 500 more and reports all 6,500,
        // so whatever the copy sends later about its chips is already known to the server.
        var copy = Machine.Copy(Machine.Folder + "-copy") with { Requests = [] };
        Line.IsUp = true;
        Goals.WinChips(500);
        PlayFor(1);
        Goals.ForcePushAchievements();
        PlayUntil(() => Line.IsIdle);
        for (var start = 1; start <= 3; start++)
        {
            // Each start changes its files, so each gets a fresh copy of the same old state.
            Machine = copy.Copy(copy.Folder + start);
            ComeBackAfter(1);
            PlayUntil(() => Line.IsIdle);
            PlayFor(1);
            Load();
            Assert.Equal((6500, start), (Won, TimesBack));
        }
    }

    [Fact]
    public void A_hero_out_of_a_sack_counts_as_one_that_was_hired()
    {
        Load();
        PlayerData.boughtHeroes.Add((int)Hero.Granny);
        // One hero is added to the player's list directly and the other is unlocked as a virtual
        // good. Both ways have to count, which makes 2.
        HxServerVirtualGoods.Unlock(HxServerVirtualGoods.HeroPrefix, (int)Hero.Django);
        Goals.ForcePushAchievements();
        PlayUntil(() => Line.IsIdle);
        Assert.Equal(2, Goals.achievements.GetData("achievement_ownHeroes_2")!.progress);
    }

    [Fact]
    public void Chips_count_that_came_home_while_the_game_was_away()
    {
        Load();
        Chips.BuyIn(2000);
        // Written straight into the stored value, as chips that return without the running game.
        // From 10,000 the buy-in leaves 8,000, and 5,206 make 13,206.
        CurrencyDataChips.PersistValue(5206);
        Load();
        PlayUntil(() => Line.IsIdle);
        Assert.Equal((13206, 13206), (Chips.visualVal, Goals.achievements.GetData("achievement_ownChips_50000")!.progress));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(5)]
    public void Killing_the_game_at_any_step_neither_loses_nor_doubles_progress_or_pay(double delay)
    {
        var killed = true;
        // Ends the game at step 0, then 1, then 2 and so on, each time in a new folder, until a
        // run gets through with no step left to be killed at.
        for (var kill = 0; killed; kill++)
        {
            Machine = new(Path.Combine(DataFolder, "game" + kill));
            Load(delay);
            killed = false;
            var (steps, won, isFrameOver) = (0, 0, true);
            Line.OnStep = () =>
            {
                // Steps inside the frame of a win are neither counted nor killed at. Otherwise the
                // game could end between the win and its record in won, and the test would not
                // know which sum to expect.
                if (!isFrameOver || steps++ != kill) return;
                // The copy holds the disk just as it was at this step, and the next Load starts
                // from it.
                Machine = Machine.Copy(Machine.Folder + "-left");
                Line.IsDead = killed = true;
            };
            for (var hand = 0; hand < 3 && !killed; hand++)
            {
                isFrameOver = false;
                Goals.WinChips(4000);
                World.Current.Step(0.1);
                isFrameOver = true;
                won += 4000;
                PlayFor(1);
                Goals.ForcePushAchievements();
                PlayFor(2);
            }

            if (!killed)
            {
                PlayUntil(() => Prize.isEarned);
                Prize.Claim(null);
                PlayFor(12);
            }

            Load(delay);
            PlayUntil(() => Line.IsIdle);
            Load(delay);
            // The step number stands on both sides only so that a failure names it. The second
            // start above would show progress that is delivered twice.
            Assert.Equal((kill, won), (kill, Won));
            // Tops up to 12,000 whatever was reached: after a kill in the first hand won may be
            // 4,000, and 8,000 are added.
            Goals.WinChips(12000 - won);
            Goals.ForcePushAchievements();
            PlayUntil(() => Prize.isEarned);
            // A claim made before the kill may have reached the server already. Either way the
            // gold must end at 160, paid exactly once.
            if (!Prize.isClaimed) Prize.Claim(null);
            PlayUntil(() => Line.IsIdle);
            Load(delay);
            Assert.Equal((kill, 160, 12000), (kill, PlayerData.currency.gold!.visualVal, Won));
        }
    }

    [Fact]
    public void The_mission_that_was_chosen_begins_when_the_book_is_closed()
    {
        Load();
        var refreshed = 0;
        NotificationCenter.AddListener(_ => refreshed++, NotificationType.RefreshMissionCards);
        var mission = Goals.missions.GetDataAt(1);
        Goals.missions.SelectMissionToStart(mission);
        // Choosing alone starts nothing; the mission begins when the choice is pushed and
        // answered.
        Assert.Null(Goals.missions.CurrentMission);
        Goals.missions.PushMissionStartToServer();
        PlayUntil(() => refreshed == 1);
        Assert.Same(mission, Goals.missions.CurrentMission);
        var sent = Line.Sent.Count;
        Goals.missions.PushMissionStartToServer();
        // The choice was used up by the first push, so a second one sends nothing.
        Assert.Equal(sent, Line.Sent.Count);
    }

    [Fact]
    public void The_former_mission_counts_if_it_is_started_again_before_the_other_has_begun()
    {
        Load(delay: 1);
        var (former, other) = (Goals.missions.GetDataAt(0), Goals.missions.GetDataAt(1));
        Start(former);
        PlayUntil(() => Line.IsIdle);
        Start(other);
        // The answer for the other mission is still under way, so the former one is still
        // CurrentMission here. The request must be sent all the same, or the other would win.
        Start(former);
        PlayUntil(() => Line.IsIdle);
        Assert.Same(former, Goals.missions.CurrentMission);

        static void Start(MissionData mission)
        {
            Goals.missions.SelectMissionToStart(mission);
            Goals.missions.PushMissionStartToServer();
        }
    }

    [Fact]
    public void A_mission_counts_before_the_server_has_heard_of_it()
    {
        Load();
        var mission = Goals.missions.GetDataAt(0);
        var shown = 0;
        NotificationCenter.AddListener(_ => shown = Goals.serverPusher.ProgressOf(mission), NotificationType.RefreshMissionCards);
        Goals.serverPusher.AddAchievementToPush(mission.shortCode, 2);
        // The mission itself holds only what the server has confirmed, while ProgressOf adds what
        // is still waiting to be sent.
        Assert.Equal((0, 2), (mission.progress, shown));
        Goals.ForcePushAchievements();
        PlayUntil(() => mission.progress > 0);
        // Once confirmed, the waiting part must be dropped, or ProgressOf would give 4.
        Assert.Equal((2, 2), (mission.progress, Goals.serverPusher.ProgressOf(mission)));
    }

    [Fact]
    public void A_mission_that_was_chosen_on_one_account_does_not_begin_on_the_next()
    {
        Load();
        Goals.missions.SelectMissionToStart(Goals.missions.GetDataAt(1));
        var old = Goals.missions.GetDataAt(0);
        HxServerManager.Instance.LoadAccount();
        // New mission objects are the sign that the account has been loaded anew, and the choice
        // has to be forgotten with the old ones.
        PlayUntil(() => Goals.missions.GetDataAt(0) != old);
        Goals.missions.PushMissionStartToServer();
        PlayFor(1);
        Assert.Null(Goals.missions.CurrentMission);
    }

    [Fact]
    public void Coming_back_the_next_day_counts_and_any_other_day_does_not()
    {
        // The cases build on each other: yesterday gives 1, the same day and a gap of two days
        // leave it at 1, and yesterday again gives 2. A gap does not reset the count.
        foreach (var (daysAgo, days) in new[] { (1, 1), (0, 1), (2, 1), (1, 2) })
        {
            Load();
            ComeBackAfter(daysAgo);
            PlayUntil(() => Line.IsIdle);
            PlayFor(1);
            Assert.Equal(days, TimesBack);
        }
    }

    [Fact]
    public void The_next_day_counts_once_on_whichever_machine_the_player_comes_back()
    {
        Load();
        var home = Machine;
        // An empty folder with the same device id, so the same player comes back on a machine
        // without any old files. The day is counted there, and the home machine must not count it
        // again.
        Machine = new(Path.Combine(DataFolder, "new machine")) { DeviceId = home.DeviceId };
        ComeBackAfter(1);
        Machine = home;
        Load();
        PlayUntil(() => Line.IsIdle);
        PlayFor(1);
        Assert.Equal(1, TimesBack);

        // Another player has already used this machine today.
        AchievementsAndMissionsManager.LastDayLoggedIn = AchievementsAndMissionsManager.Today;
        ComeBackAfter(1);
        PlayUntil(() => Line.IsIdle);
        PlayFor(1);
        Assert.Equal(2, TimesBack);
    }

    /// <summary>
    /// Sets the account's last day to the given number of days before today and starts the game,
    /// which then compares the two. The clock itself is not moved; 0 means that the player was
    /// already here today.
    /// </summary>
    private void ComeBackAfter(int days)
    {
        var lastDay = World.Current.Clock.LocalNow.AddDays(-days).DayNumber();
        Elsewhere(new NamedEvent("player_save").Set("xpGained", 0).Set("level", 1).Set("lastDay", lastDay).Set("changed", "lastDay"));
        Load();
    }

    private void Load(double delay = 0)
    {
        StartGame(delay);
        PlayUntil(() => IsLoaded, 180);
        // The account reports progress only if it has a profile. So save one.
        if (PlayerData.XpGet() > 0) return;
        // Reached only while the account has no experience. Later calls return above without
        // waiting for the line, so a test that needs its progress delivered has to wait itself.
        PlayerData.XpIncriment(1, saveNow: true);
        PlayUntil(() => Line.IsIdle);
    }
}

/*
 * Checks the log beside the table, both its rows on screen and the text diary kept on disk. The
 * constructor opens a game for three players and halts its routines, so that later rows come from
 * the calls and notifications of the test itself. Rows reads the result back from the scene, while
 * the diary tests use LogFile directly or the dump that ActionsLogView builds.
 */
using Faceoff.GameCore.Tests.GameFlow;

namespace Faceoff.GameCore.Tests.TableOverlays;

/// <summary>What the log at the side of the table tells, and about whom.</summary>
public sealed class ActionsLogTests : HandRun
{
    private readonly ActionsLogView log;

    public ActionsLogTests()
    {
        // The tests compare words such as "Ante" and "FOLD", so the language is fixed first.
        LanguageManager.SetLanguage("English", changeLanguageOnServer: false);
        log = ActionsLogView.Instance;
        Open(CashTable, 1000, 1000, 1000);
        Game.StopRoutines();
        // Posted after the table has opened, so that a test begins without rows from the opening.
        NotificationCenter.Post(NotificationType.KillTable);
    }

    /// <summary>
    /// Sorted by height, with newer rows higher up: Rows[0] is the oldest and Rows[^1] the latest.
    /// </summary>
    private List<PlayerTurnLogItem> Rows =>
        [.. log.scrollView.Object.Children.Select(static child => child.Get<PlayerTurnLogItem>()).OfType<PlayerTurnLogItem>().OrderBy(static row => row.Object.LocalPosition.Y)];

    [Fact]
    public void Each_thing_that_a_player_does_has_a_row_of_his_own()
    {
        log.StartPlayerTurn(Game.Table[1]);
        log.AddAnte(Game.Table[2]);
        NotificationCenter.Post(NotificationType.PlayerFolded, 2);
        // Starting the turn of player 1 leaves no row of his, since he did nothing in it.
        Assert.Equal([Game.Table[2], Game.Table[2]], Rows.Select(static row => row.player));
        Assert.Equal(["Ante", "FOLD"], Rows.Select(static row => row.label.Text));
    }

    /// <summary>The log's latest row may belong to another player than the new entry.</summary>
    [Fact]
    public void Cards_and_blinds_are_told_of_whose_they_are()
    {
        var table = Game.Table;
        var card = ActionCard.CreateCard(CardType.LiquidCourage)!;
        // The notification carries just the card, so the log must learn the player from the card's
        // owner, set here.
        table[1].AddActionCard(card);
        log.StartPlayerTurn(table[2]);
        log.AddAnte(table[2]);
        NotificationCenter.Post(NotificationType.UsedActionCard, card);
        Assert.Same(table[1], Rows[^1].player);
        var secret = ActionCard.CreateCard(CardType.Snatch)!;
        table[0].AddActionCard(secret);
        NotificationCenter.Post(NotificationType.DeployedSecretCard, secret);
        Assert.Same(table[0], Rows[^1].player);

        table.StartNextMatch(shouldIncreaseBlinds: false);
        // Makes the big blind's turn the current one, so that a row written for whoever's turn it
        // is would name the wrong player.
        log.StartPlayerTurn(table[table.BigBlindPos]);
        table.PaySmallBlind();
        log.AddPaidSmallBlind();
        Assert.Same(table[table.SmallBlindPos], Rows[^1].player);
    }

    [Fact]
    public void The_oldest_goes_when_there_is_too_much_and_a_row_used_again_forgets_what_it_told()
    {
        for (var i = 0; i < 3 * ActionsLogView.MAX_OBJECTS; i++) log.AddAnte(Game.Table[i % 3]);
        Assert.Equal(ActionsLogView.MAX_OBJECTS, Rows.Count);
        // The oldest row left is entry 2 * MAX_OBJECTS, which belongs to player 1; the newest
        // entry would belong to player 2.
        Assert.Same(Game.Table[1], Rows[0].player);
        log.GetLogItemForPlayer(Game.Table[1]).AddOneSpriteLogActionItem("logAction_question", new OpponentDeployedSecretLogItemPreviewData());
        // The new entry has just a sprite, so a label left over from an earlier "Ante" must be
        // hidden.
        Assert.False(Rows[^1].label.Object.IsActive);
    }

    [Fact]
    public void Nobody_learns_from_the_log_which_secret_card_another_has_laid_down()
    {
        var card = ActionCard.CreateCard(CardType.Snatch)!;
        Game.Table[1].AddActionCard(card);
        log.StartPlayerTurn(Game.Table[1]);
        NotificationCenter.Post(NotificationType.DeployedSecretCard, card);
        Assert.Equal("logAction_question", Rows[^1].icon.SpriteName);
        // The preview data is checked as well as the icon, because either could give the card
        // away.
        Assert.IsType<OpponentDeployedSecretLogItemPreviewData>(Rows[^1].entry.previewData);
    }

    /// <summary>Only the owner knows which card it was, so the log names it to nobody else.</summary>
    [Theory]
    [InlineData(0, nameof(CardType.Snatch))]
    [InlineData(1, "logAction_question")]
    public void A_secret_card_whose_dice_fail_is_told_of(int seat, string sprite)
    {
        var card = ActionCard.CreateCard(CardType.Snatch)!;
        Game.Table[seat].AddActionCard(card);
        // The roll fails before the notification is posted, so the log meets a card that is
        // already marked as failed. Seat 0 sees its name, seat 1 a question mark.
        card.DiceRollFailed();
        NotificationCenter.Post(NotificationType.UsedActionCard, card);
        Assert.Equal((Game.Table[seat], sprite), (Rows[^1].player, Rows[^1].icon.SpriteName));
    }

    [Fact]
    public void What_happens_while_the_log_is_away_lies_in_its_place_when_it_comes_back()
    {
        log.AddPokerLogAction("Flop");
        log.AddAnte(Game.Table[1]);
        log.OnToggleOnMsg();
        log.AddAnte(Game.Table[2]);
        // Two frames after the last entry the log is switched off, so a movement still under way
        // is cut short; the rows must nevertheless end in their proper places.
        Play(2, Frame);
        log.Object.IsActive = false;
        log.Object.IsActive = true;
        Play(20, Frame);
        Assert.All(Rows, static row => Assert.Equal((0f, 79f), (row.Object.LocalPosition.X, row.entry.Object.LocalPosition.X)));
    }

    [Fact]
    public void A_log_that_is_taken_from_the_table_closes_and_can_be_called_again_later()
    {
        log.OnToggleOnMsg();
        Play(20, Frame);
        Assert.True(log.IsToggledOn);
        log.Offer(false);
        Play(20, Frame);
        Assert.Equal((false, false, false), (log.IsToggledOn, log.toggleButton.IsActive, log.scrollViewMover.IsActive));
        log.Offer(true);
        // Offering the log again brings back its button, with which it can be opened.
        Assert.True(log.toggleButton.IsActive);
    }

    [Fact]
    public void The_diary_of_a_run_holds_what_was_logged_and_stays_in_its_folder()
    {
        using var file = new LogFile(DataFolder, "../Al / Capone");
        file.Append(new(2026, 1, 2, 3, 4, 5, 6), "Howdy");
        Assert.Equal("03:04:05.006 Howdy\n", file.ReadAll());
        // Each dot, slash and space becomes an underscore, so "../" and " / " turn into three each
        // and the name cannot lead out of the folder.
        Assert.True(File.Exists(Path.Combine(DataFolder, "Brasshall___Al___Capone.txt")));
        NotificationCenter.Post(NotificationType.AppendToLog, "Somebody coughed");
        HxDebug.LogError("A chair broke");
        // Takes the error line that the test itself has caused.
        TakeLines(LogLevel.Error);
        var dump = ActionsLogView.GetLogDump();
        Assert.Contains("Somebody coughed", dump, StringComparison.Ordinal);
        Assert.Contains("A chair broke", dump, StringComparison.Ordinal);
        Assert.Contains($"build {VersionChecker.LocalBundleVersion}, {World.Machine.SystemName}", dump, StringComparison.Ordinal);
    }

    [Fact]
    public void The_diary_tells_whose_each_shown_hand_is()
    {
        string[] shown = [];
        On(NotificationType.PlayerWon, _ =>
        {
            if (Table.EveryoneElseFolded()) return;
            // The texts are made at the moment of winning, while the hands are still on the table.
            // A win by folding shows no hand and is passed over, so play goes on until a showdown.
            shown = [.. Table.GetPlayersPlaying().Select(static player => $"{player.Name}: shows {player.GetBestHand()} from {player.GetAllUnburntCards().ToShortString()}")];
        });
        Open(CashTable, 1000, 1000, 1000);
        PlayUntil(() => shown.Length > 0);
        var dump = ActionsLogView.GetLogDump();
        Assert.All(shown, line => Assert.Contains(line, dump, StringComparison.Ordinal));
    }

    [Fact]
    public void The_diary_of_the_last_run_stays_beside_the_new_one()
    {
        // The first file is closed before the second of the same name is opened, which moves the
        // old text to ".txt.old" and starts empty.
        using (var last = new LogFile(DataFolder, "Jo")) last.Append(default, "Howdy");
        using var file = new LogFile(DataFolder, "Jo");
        Assert.Equal("", file.ReadAll());
        Assert.Equal("00:00:00.000 Howdy\n", File.ReadAllText(Path.Combine(DataFolder, "BrasshallJo.txt.old")));
    }

    [Fact]
    public void A_service_that_has_the_game_log_without_end_does_not_fill_the_disk()
    {
        using var file = new LogFile(DataFolder, "");
        var reply = new string('W', 1_000_000);
        // This offers 120 million characters, of which the file may keep a little over 50 million
        // bytes.
        for (var i = 0; i < 120; i++) file.Append(default, reply);
        Assert.InRange(new FileInfo(Path.Combine(DataFolder, "Brasshall.txt")).Length, 50_000_000, 52_000_000);
    }

    [Fact]
    public void Whoever_reads_an_older_entry_is_left_in_peace_for_a_while()
    {
        log.OnToggleOnMsg();
        for (var i = 0; i < 20; i++) log.AddAnte(Game.Table[1]);
        Play(40, Frame);
        // Remembers where the content lies with the newest entry in view, before the drag moves it
        // away.
        var newest = log.scrollView.Object.LocalPosition.Y;
        log.scrollView.Press(true);
        log.scrollView.Drag(new(0f, 300f));
        log.scrollView.Press(false);
        Play(30, Frame);
        log.AddAnte(Game.Table[2]);
        Play(10, Frame);
        // Forty frames after the release, and ten after a new entry, the view is still where the
        // reader left it.
        Assert.True(log.scrollView.Object.LocalPosition.Y > newest + 100f);
        Play(100, Frame);
        // Once the wait is over the log returns to its newest entry. One row was added meanwhile,
        // so the content lies one row spacing below the remembered place.
        Assert.Equal(newest - (Rows[1].Object.LocalPosition.Y - Rows[0].Object.LocalPosition.Y), log.scrollView.Object.LocalPosition.Y, tolerance: 1f);
    }
}

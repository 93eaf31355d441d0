/*
 * Checks the text, the close button and the timing of the instruction banner, and how it shares
 * its place with the sign for betting rounds. The constructor opens a table for three and stops
 * the game's routines, so instructions come only from the tests. They arrive through a card's
 * InstructionBannerHelper or directly through the NotificationCenter. Most tests then play frames
 * of 0.1 seconds, so ten frames make one second, and compare the label and the state of the
 * screen.
 */
using Faceoff.GameCore.Tests.GameFlow;

namespace Faceoff.GameCore.Tests.TableOverlays;

/// <summary>What the instruction banner says while an action card is used, and for how long.</summary>
public sealed class InstructionBannerTests : HandRun
{
    private readonly InstructionBanner banner;
    private readonly ScreenBase screen;

    public InstructionBannerTests()
    {
        banner = World.Find<InstructionBanner>()!;
        screen = banner.Object.Require<ScreenBase>();
        Open(CashTable, 1000, 1000, 1000);
        Game.StopRoutines();
        Play(frames: 2);
    }

    /// <summary>
    /// A banner on its way out already counts as gone here.
    /// </summary>
    private bool IsUp => screen.CurrentState is TransitionStatus.TransitionIn or TransitionStatus.Showing;

    /// <summary>The card's owner reads what to do, and the others what the owner does. Markup in a player's name has no effect.</summary>
    [Fact]
    public void Every_step_has_its_own_text_for_the_owner_and_for_the_others()
    {
        // The name holds a placeholder, a markup tag and a token of the texts themselves. All
        // three must be shown literally, which is why the expected texts contain "[[]" for each
        // opening bracket.
        Table[1].Name = "{0}[-][CP]";
        World.Localisation.Set("StickUp.instruction", "Whose?");
        World.Localisation.Set("StickUp.instruction1", "{0} of [OP]'s [CHIPS], [BB], [Y]");
        World.Localisation.Set("StickUp.remoteInstruction1", "[ACP] robs [OP]: [OAC]");
        World.Localisation.Set("BearTrap.title", "Bear trap");
        World.Localisation.Set("secretCard.instruction", "Hush");
        var card = ActionCard.CreateCard(CardType.StickUp)!;
        // The local player sits at seat 0, so the card is the player's own here. Later the test
        // moves it to seat 1 to read what the others are told.
        card.LocalSeatIndex = 0;
        var helper = card.InstructionBannerHelper;
        helper.Show();
        Assert.Equal(("Whose?", true), (Words(), banner.IsCloseButtonVisible));

        helper.instructionIndex = 1;
        helper.showCloseButton = false;
        // Fills {0}, [OP] and [CHIPS]. Nothing is given for [BB] and [Y], which then come out as
        // $0 and 0.
        helper.TextData.AddOtherPlayerName(Table[1]).AddChipAmount(1200).AddOtherParameters("[b]");
        helper.Show();
        Assert.Equal(("[[]b] of <{0}[[]-][[]CP]>'s <$1,200>, <$0>, <0>", false), (Words(), banner.IsCloseButtonVisible));

        (card.LocalSeatIndex, helper.showCloseButton) = (1, true);
        // Two players now share a name. Whether the text says "you" must therefore depend on the
        // player and not on the name. The close button stays hidden although the helper asks for
        // it, as only the owner can call the card off.
        Table[0].Name = Table[2].Name = "C";
        helper.TextData.AddOtherPlayerName(Table[2]).AddOtherActionCardName("BearTrap");
        helper.Show();
        Assert.Equal(("<{0}[[]-][[]CP]> robs <C>: <Bear trap>", false), (Words(), banner.IsCloseButtonVisible));
        // The text with ".you" is taken only when the other player is the local one. For Table[2]
        // the general text must come back.
        World.Localisation.Set("StickUp.remoteInstruction1.you", "[ACP] robs you: [OAC]");
        helper.TextData.AddOtherPlayerName(Table[0]).AddOtherActionCardName("BearTrap");
        helper.Show();
        Assert.Equal("<{0}[[]-][[]CP]> robs you: <Bear trap>", Words());
        helper.TextData.AddOtherPlayerName(Table[2]).AddOtherActionCardName("BearTrap");
        helper.Show();
        Assert.Equal("<{0}[[]-][[]CP]> robs <C>: <Bear trap>", Words());

        (card.LocalSeatIndex, helper.instructionIndex, helper.TextData.KeyPrefixOverride) = (0, 0, "secretCard");
        helper.Show();
        Assert.Equal("Hush", Words());
        // KeyPrefixOverride holds for one Show only, so the same call now gives the card's own
        // text again.
        helper.Show();
        Assert.Equal(("Whose?", true), (Words(), banner.IsCloseButtonVisible));

        // Waits until the previous text has gone. Then returns the new text, with angle brackets in place of colours.
        string Words()
        {
            // A text stands for a second before the next replaces it, so 61 frames are just enough
            // to see the new one.
            Play(frames: 61);
            // An escaped "[[]-]" in a name does not contain "[-]", so it survives this
            // replacement.
            return banner.label.Text.Replace("[2ED6E6]", "<").Replace("[-]", ">");
        }
    }

    /// <summary>Texts that say "you" stay on the banner until the player has had time to read them.</summary>
    [Theory]
    [InlineData(false, "You are locked up.")]
    [InlineData(true, "All are locked up.")]
    public void What_happens_to_all_is_said_to_those_in_the_hand(bool isFolded, string expected)
    {
        World.Localisation.Set("NewSheriffInTown.remoteInstruction", "All are locked up.");
        World.Localisation.Set("NewSheriffInTown.remoteInstruction.you", "You are locked up.");
        // Whoever has folded is no longer affected by the card and must get the general text, even
        // though one with ".you" exists.
        if (isFolded) Game.LocalPlayer.Fold(logAction: false);
        var card = ActionCard.CreateCard(CardType.NewSheriffInTown)!;
        card.LocalSeatIndex = 1;
        card.InstructionBannerHelper.Show();
        Assert.Equal(expected, banner.label.Text);
    }

    [Fact]
    public void A_tap_beside_everything_calls_off_what_can_be_called_off()
    {
        var pointer = World.Machine.Pointer;
        NotificationCenter.Post(NotificationType.ShowInstructionNoCloseButton, "Wait.");
        Tap();
        Assert.True(IsUp);
        NotificationCenter.Post(NotificationType.ShowInstruction, "Choose.");
        Tap();
        Assert.False(IsUp);

        void Tap()
        {
            // Lets the banner come in first. Moving, pressing and releasing then get a frame each,
            // so that the game sees them one after the other.
            Play(frames: 40);
            pointer.MoveTo(new(World.Machine.Screen.Width / 2f, World.Machine.Screen.Height / 2f));
            Play(frames: 1);
            pointer.Press();
            Play(frames: 1);
            pointer.Release();
            Play(frames: 1);
        }
    }

    /// <summary>The text of a card that ends quickly stays until the player could read it, unless a newer text comes.</summary>
    [Fact]
    public void An_instruction_stays_until_it_can_be_read()
    {
        var helper = ActionCard.CreateCard(CardType.StickUp)!.InstructionBannerHelper;
        helper.Show();
        Play(frames: 10, 0.1);
        // Hidden one second after it appeared, the text still stays: it is up at 2.9 seconds and
        // gone at 3.1.
        helper.Hide();
        Play(frames: 19, 0.1);
        Assert.True(IsUp);
        Play(frames: 2, 0.1);
        Assert.False(IsUp);

        helper.Show();
        helper.Hide();
        Play(frames: 20, 0.1);
        // The newer text comes while the old one still waits to be hidden. That pending end must
        // be dropped, or the new text would vanish with it.
        NotificationCenter.Post(NotificationType.ShowInstructionNoCloseButton, "Newer");
        Play(frames: 40, 0.1);
        Assert.True(IsUp);
        // This text has been up for four seconds, so there is nothing left to wait for and it goes
        // at once, without another frame.
        helper.Hide();
        Assert.False(IsUp);
    }

    /// <summary>The latest text needs no close button, so the button is hidden even while the first text is still shown.</summary>
    [Fact]
    public void Each_text_stands_for_a_second_before_the_latest_one_comes()
    {
        NotificationCenter.Post(NotificationType.ShowInstruction, "Whom?");
        NotificationCenter.Post(NotificationType.ShowInstructionNoCloseButton, "Whose card?");
        NotificationCenter.Post(NotificationType.ShowInstructionNoCloseButton, "Done.");
        NotificationCenter.Post(NotificationType.HideInstruction, data: true);
        // After 0.9 seconds the first text still stands. At 1.1 the last one has replaced it, and
        // "Whose card?" is skipped. "Done." is then up at 3.9 seconds and gone at 4.2.
        Play(frames: 9, 0.1);
        Assert.Equal(("Whom?", false), (banner.label.Text, banner.IsCloseButtonVisible));
        Play(frames: 2, 0.1);
        Assert.Equal("Done.", banner.label.Text);
        Play(frames: 28, 0.1);
        Assert.True(IsUp);
        Play(frames: 3, 0.1);
        Assert.False(IsUp);
    }

    /// <summary>A text of eight words to the player stays for two seconds. Only then is the next betting round announced.</summary>
    [Fact]
    public void What_others_do_to_the_player_is_read_to_the_last_word()
    {
        var toPlayer = "[2ED6E6]Wild\u00A0Bill[-] takes aim at your action cards.";
        NotificationCenter.Post(NotificationType.ShowInstructionNoCloseButton, "Whose card?");
        // With otherData set, the text is marked as addressed to the player. It replaces the first
        // one without the usual second of waiting, and neither the secret card nor the request to
        // hide can cut it short.
        NotificationCenter.Post(NotificationType.ShowInstructionNoCloseButton, toPlayer, otherData: true);
        NotificationCenter.Post(NotificationType.ShowInstructionNoCloseButton, "A secret card.");
        NotificationCenter.Post(NotificationType.HideInstruction);
        Game.StartRoutine(Game.ShowTurnBanner("banner.dealingTurn"));
        var frames = 0;
        for (; !Game.roundBanner.IsUp; frames++)
        {
            Assert.Equal(toPlayer, banner.label.Text);
            Play(frames: 1, 0.1);
        }

        // At 0.1 seconds a frame, the sign for the round appears after 2 to 2.5 seconds.
        Assert.InRange(frames, 20, 25);
    }

    [Fact]
    public void Whoever_has_won_is_the_last_word_of_a_hand()
    {
        // Eleven words need longer than the two seconds that eight are given, so this text would
        // still be up when the winner is announced 1.7 seconds later. The sign must push it aside.
        NotificationCenter.Post(NotificationType.ShowInstructionNoCloseButton, "You have been locked up for all of your next turn.", otherData: true);
        NotificationCenter.Post(NotificationType.ShowInstructionNoCloseButton, "A secret card.");
        Play(frames: 2, 0.1);
        Game.LocalPlayer.Fold(logAction: false);
        Table[1].Fold(logAction: false);
        Game.StartRoutine(Game.OnEveryoneElseFolded());
        Play(frames: 15, 0.1);
        Assert.Equal((true, false), (Game.roundBanner.IsUp, banner.IsUp));
        while (Game.roundBanner.CurrentState != TransitionStatus.Hidden) Play(frames: 1, 0.1);
        // Once the sign has gone, neither the unread text nor the one waiting behind it may come
        // back.
        Play(frames: 2, 0.1);
        Assert.False(banner.IsUp);
    }

    /// <summary>The next hand may begin before the player has read the banner, as bots may play fast.</summary>
    [Fact]
    public void What_is_said_of_a_hand_ends_before_the_next_is_dealt()
    {
        NotificationCenter.Post(NotificationType.ShowInstructionNoCloseButton, "You have been locked up for all of your next turn.", otherData: true);
        NotificationCenter.Post(NotificationType.ShowInstructionNoCloseButton, "A secret card.");
        Play(frames: 2, 0.1);
        Assert.True(IsUp);
        Game.StartMatch(null);
        // Watches five seconds frame by frame, so that the second text cannot slip in after the
        // first has been removed.
        for (var i = 0; i < 50; i++)
        {
            Play(frames: 1, 0.1);
            Assert.False(IsUp);
        }
    }

    [Fact]
    public void The_bar_for_the_time_stays_within_a_board_that_shrinks()
    {
        // Starts a turn of 40 seconds, so that there is a bar whose width can be checked.
        Game.CurrentPlayerAvatar.StartTimer(40, static _ => { });
        NotificationCenter.Post(NotificationType.ShowInstructionNoCloseButton, "Somebody is choosing who has to pay, in the name of fairness.");
        Play(frames: 60);
        var wide = banner.bannerSprite.Width;
        NotificationCenter.Post(NotificationType.ShowInstructionNoCloseButton, "Done.");
        for (var i = 0; i < 30; i++)
        {
            Play(frames: 1);
            // Checked in every frame against the board's width at that moment, because the bar
            // could stick out while the board is still shrinking.
            Assert.InRange(banner.timerSprite.Width, 1f, banner.bannerSprite.Width - 57f);
        }

        // Makes sure that the board really shrank, as the checks above would prove little
        // otherwise.
        Assert.True(banner.bannerSprite.Width < wide);
    }

    /// <summary>Instructions and betting rounds are announced in the same place, one after the other.</summary>
    [Theory]
    [InlineData(false, "Whose card? | Done. | The turn")]
    [InlineData(true, "Whose card? | The turn | Done.")]
    public void Board_and_sign_take_turns(bool isOutOfHand, string expected)
    {
        World.Localisation.Set("banner.dealingTurn", "The turn");
        Game.Object.Require<HurryingBots>().Enabled = false;
        Game.Clock.TimeScale = 2f;
        if (isOutOfHand) Game.LocalPlayer.Fold(logAction: false);
        NotificationCenter.Post(NotificationType.ShowInstructionNoCloseButton, "Whose card?");
        NotificationCenter.Post(NotificationType.ShowInstructionNoCloseButton, "Done.");
        NotificationCenter.Post(NotificationType.HideInstruction, data: true);
        var round = Game.StartRoutine(Game.ShowTurnBanner("banner.dealingTurn"))!;
        var read = new List<string>();
        for (var i = 0; i < 80; i++)
        {
            Play(frames: 1, 0.1);
            // After 1.1 seconds the routine of the round still waits for a player in the hand, who
            // has to read "Done." first. For one who has folded it has already finished, and
            // "Done." comes after the sign.
            if (i == 10) Assert.Equal(!isOutOfHand, round.IsRunning);
            Assert.False(Game.roundBanner.IsUp && banner.IsUp);
            var text = Game.roundBanner.IsUp ? Game.lblBanner.Text : IsUp ? banner.label.Text : "";
            // Keeps each text once, at its first appearance, so the list shows the order and not
            // how long each text stood.
            if (text.Length > 0 && !read.Contains(text)) read.Add(text);
        }

        Assert.Equal(expected, string.Join(" | ", read));
    }

    /// <summary>An instruction that comes while a betting round is announced appears afterwards, if the player is still at the table.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_is_asked_under_a_sign_is_there_when_that_has_gone(bool isTableLeft)
    {
        Game.ShowBanner("The turn", null);
        Play(frames: 2);
        NotificationCenter.Post(NotificationType.ShowInstruction, "Whom?");
        Play(frames: 10, 0.1);
        Assert.False(banner.IsUp);
        // Opening another table stands for leaving this one. The instruction that waits behind the
        // sign belongs to the old table and must be dropped.
        if (isTableLeft) Open(CashTable, 1000, 1000, 1000);
        Play(frames: 10, 0.1);
        // The close button shows whether "Whom?" has appeared, as ShowInstruction brings a text
        // with that button.
        Assert.Equal(!isTableLeft, banner.IsCloseButtonVisible);
    }

    [Fact]
    public void Closing_the_board_calls_the_card_off()
    {
        var cancelled = 0;
        On(NotificationType.CancelledAction, _ => cancelled++);
        NotificationCenter.Post(NotificationType.ShowInstruction, "Whom?");
        Play(frames: 60);
        banner.closeButton.OnClick();
        // One click must cancel the card exactly once and take the banner down without waiting
        // until the text can be read.
        Assert.Equal((1, false), (cancelled, IsUp));
        NotificationCenter.Post(NotificationType.ShowInstruction);
        // Leaving the table hides the banner at once. No frame is played before the check, so
        // Hidden must be reached without a transition.
        Game.OnLeftTable();
        Assert.Equal(TransitionStatus.Hidden, screen.CurrentState);
    }
}

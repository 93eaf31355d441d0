using System.Globalization;
using Faceoff.Engine.Device;
using Faceoff.Engine.Input;
using Faceoff.GameCore.Tests.GameFlow;

namespace Faceoff.GameCore.Tests.TableView;

/// <summary>The local player plays only with the buttons of the betting panel.</summary>
public sealed class BettingPanelTests : HandRun
{
    private (int Before, int After)? stack;

    private PokerActionsPanel Panel => Game.pokerActionsPanel;

    /// <summary>Each button that is offered makes an allowed move, and costs exactly the chips that it names.</summary>
    [Theory]
    [InlineData(TableType.CashGame, 3)]
    [InlineData(TableType.SitAndGo, 2)]
    public void Each_button_costs_what_it_says(TableType type, int seats)
    {
        LanguageManager.SetLanguage("English", changeLanguageOnServer: false);
        var random = new Random(seats);
        var missing = new HashSet<string> { "check", "call", "short call", "BET", "RAISE TO", "all-in" };
        LocalMove = player =>
        {
            if (!player.isWaitingForTurn || !Panel.IsShowing) return;
            var most = player.ChipStack + player.amountAddedToPotThisBettingRound;
            var owed = player.AmountOwed;
            switch (random.Next(Panel.betOrRaiseButton.Object.IsActiveInHierarchy ? 8 : 4))
            {
                case 0:
                    Panel.OnFoldClickMsg();
                    break;
                case < 4:
                    var cost = Cost(Panel.callOrCheckLabel.Text);
                    missing.Remove(owed == 0 ? "check" : cost < owed ? "short call" : "call");
                    Assert.Equal(owed > 0, cost > 0);
                    if (cost > 0) stack = (player.ChipStack, player.ChipStack - cost);
                    Panel.OnCallOrCheckClickMsg();
                    break;
                default:
                    Panel.OnBetOrRaiseClickMsg();
                    if (Panel.bettingOptions.IsActive)
                    {
                        Choose(random.Next(5), random);
                        var amount = Cost(Panel.amountToBetOrRaiseLabel.Text);
                        // In a small pot, the pot limit can be below the smallest raise that the button named.
                        Assert.InRange(amount, 1, most);
                        missing.Remove(Panel.confirmLabel.Text);
                        stack = (player.ChipStack, most - amount);
                        Panel.OnConfirmBetOrRaiseButtonMsg();
                    }
                    else
                    {
                        missing.Remove("all-in");
                        Assert.Equal(0, player.ChipStack);
                    }

                    break;
            }
        };
        for (var tables = 0; missing.Count > 0; tables++)
        {
            Assert.True(tables < 100, $"Never on offer: {string.Join(", ", missing)}");
            Open(TestTable.Of(type), [.. Enumerable.Range(0, seats).Select(_ => random.Next(150, 2500))]);
            var last = Game.NumMatches + 10;
            PlayUntil(() => missing.Count == 0 || Game.NumMatches >= last || Table.Count(static player => !player.isBusted) < 2, within: 6000);
        }
    }

    /// <summary>A card can make an opponent raise while the buttons are shown. Then the first click only updates the sum.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Nobody_pays_more_than_the_button_said(bool isRaising)
    {
        LocalMove = null;
        Open(CashTable, 5000, 5000, 5000, 5000);
        PlayUntil(() => Panel.pokerActionsScreen.IsShowing);
        var button = (isRaising ? Panel.confirmLabel : Panel.callOrCheckLabel).Object;
        if (isRaising) Panel.OnBetOrRaiseClickMsg();
        Play(frames: 10, Frame);
        var (chips, raised) = (Game.LocalPlayer.ChipStack, Table.MinRaise());
        Table[2].RaiseTo(raised, logAction: false);
        ClickAndWait();
        Assert.Equal((chips, true), (Game.LocalPlayer.ChipStack, Panel.IsShowing));
        ClickAndWait();
        Assert.Equal(chips - (isRaising ? 2 * raised : raised), Game.LocalPlayer.ChipStack);

        void ClickAndWait()
        {
            Click(button);
            Play(frames: 5, Frame);
        }
    }

    /// <summary>A move chosen in advance is made only once. In the next hand, the player can choose again.</summary>
    [Theory]
    [InlineData(PokerActionsPanel.QuickActionStateEnum.CallAny, false, "CALL")]
    [InlineData(PokerActionsPanel.QuickActionStateEnum.CheckFold, false, "FOLDED")]
    [InlineData(PokerActionsPanel.QuickActionStateEnum.CheckFold, true, "CHECK")]
    public void A_choice_made_before_the_turn_is_played(PokerActionsPanel.QuickActionStateEnum choice, bool isFree, string move)
    {
        LanguageManager.SetLanguage("English", changeLanguageOnServer: false);
        var isChosen = false;
        LocalMove = player =>
        {
            if (!isChosen) player.CallOrCheck();
        };
        On(NotificationType.LocalPlayerTurnStarted, _ =>
        {
            if (isChosen || Game.LocalPlayer.AmountOwed == 0 != isFree) return;
            isChosen = true;
            Panel.QuickActionState = choice;
        });
        Open(CashTable, 2000, 2000, 2000);
        var shown = Game.avatars[0].lastPokerActionLabel;
        PlayUntil(() => isChosen && shown.Text.Length > 0);
        Assert.Equal(move, shown.Text);
        Assert.False(Panel.IsShowing);
        Assert.Equal(PokerActionsPanel.QuickActionStateEnum.None, Panel.QuickActionState);

        PlayUntil(() => Game.IsBetweenHands);
        Play(frames: 10, Frame);
        Assert.False(Panel.quickActionsScreen.Object.IsActive);
        PlayUntil(() => Game.IsHandUnderWay);
        Assert.True(Panel.quickActionsScreen.Object.IsActive);
    }

    /// <summary>The player may press a toggle just as the turn's buttons replace it.</summary>
    [Theory]
    [InlineData("callAnyButton", true, "CALL")]
    [InlineData("checkFoldButton", true, "FOLDED")]
    [InlineData("checkFoldButton", false, "CHECK")]
    [InlineData("sitOutObj", false, null)]
    [InlineData("sitOutObj", true, null)]
    public void A_toggle_that_is_pressed_too_late_does_what_it_says(string toggle, bool owes, string? move)
    {
        LanguageManager.SetLanguage("English", changeLanguageOnServer: false);
        var isTurn = false;
        LocalMove = player =>
        {
            if (!isTurn) player.CallOrCheck();
        };
        On(NotificationType.LocalPlayerTurnStarted, _ =>
        {
            var player = Game.LocalPlayer;
            isTurn = Panel.quickActionsScreen.IsShowing && player.AmountOwed > 0 == owes;
            // With only one chip more than the call costs, ALL IN appears in the place of SIT OUT.
            if (isTurn && owes && move is null) player.ChipStack = player.AmountOwed + 1;
        });
        Open(SitAndGoTable, 2000, 2000, 2000);
        PlayUntil(() => Panel.quickActionsScreen.IsShowing);
        PointAt(World.Find(toggle)!);
        PlayUntil(() => isTurn && Panel.IsShowing);
        Play(frames: 4, Frame);
        PressAndWait();
        if (move is not null)
        {
            Assert.Equal(move, Game.avatars[0].lastPokerActionLabel.Text);
            return;
        }

        Play(frames: 5, Frame);
        PressAndWait();
        Assert.True(Game.IsLocalPlayerPlaying);

        void PressAndWait()
        {
            World.Machine.Pointer.Press();
            Play(frames: 2, Frame);
            World.Machine.Pointer.Release();
            Play(frames: 5, Frame);
        }
    }

    /// <summary>Before the flop, the first turn begins shortly before its buttons appear. Until then, SIT OUT lies where ALL IN will be.</summary>
    [Fact]
    public void Nobody_sits_out_whose_turn_has_begun()
    {
        Open(SitAndGoTable, 2000, 2000, 2000);
        PlayUntil(() => Game is { IsTurnUnderWay: true, IsLocalPlayerPlaying: true } && Panel.quickActionsScreen.IsShowing);
        LocalMove = null;
        Game.LocalPlayer.ChipStack = Table.MinRaise() - 1;
        Play(frames: 7, Frame);
        Click(Panel.sitOutObj);
        Assert.False(Game.LocalPlayer.IsSitOutRequest);

        // The player may press SIT OUT again. But ALL IN now takes its place, and must ignore the press.
        PlayUntil(() => Panel.pokerActionsScreen.IsShowing);
        Play(frames: 7, Frame);
        Click(Panel.betOrRaiseButton.Object);
        Play(frames: 2, Frame);
        Assert.True(Game.IsLocalPlayerPlaying);
        Play(frames: 20, Frame);
        Click(Panel.betOrRaiseButton.Object);
        Play(frames: 2, Frame);
        Assert.True(Game.LocalPlayer.IsAllIn);
    }

    /// <summary>Clicks can be ignored for a second after the buttons replace the toggles, but not after the use of a card.</summary>
    [Fact]
    public void Who_raises_right_after_a_card_can_confirm_it_at_once()
    {
        LocalMove = null;
        Open(SitAndGoTable, 2000, 2000, 2000);
        PlayUntil(() => Panel.pokerActionsScreen.IsShowing);
        var card = Give(CardType.BeanStew);
        Begin(card);
        PlayUntil(() => card.view is null && Panel.pokerActionsScreen.IsShowing);
        Click(Panel.betOrRaiseButton.Object);
        Play(frames: 11, Frame);
        Click(Panel.confirmLabel.Object);
        Play(frames: 2, Frame);
        Assert.False(Game.IsLocalPlayerPlaying);
    }

    /// <summary>A click in the same place right after a move may still be meant for that move. So it must not set a toggle for the next turn.</summary>
    [Theory]
    [InlineData("callOrCheckButton", "callAnyButton")]
    [InlineData("ButtonConfirm", "sitOutObj")]
    [InlineData(null, "callAnyButton")]
    public void What_has_just_been_done_can_t_be_chosen_for_the_next_turn_at_once(string? button, string toggle)
    {
        LocalMove = null;
        Open(SitAndGoTable, 2000, 2000, 2000);
        PlayUntil(() => Game.IsHandUnderWay);
        if (button is null)
        {
            Panel.OnToggleCallAnyMsg();
        }
        else
        {
            PlayUntil(() => Panel.pokerActionsScreen.IsShowing);
            if (button == "ButtonConfirm") Panel.OnBetOrRaiseClickMsg();
            Play(frames: 10, Frame);
            Click(World.Find(button)!);
        }

        PlayUntil(() => Game.LocalPlayer.amountAddedToPotThisBettingRound > 0 && Panel.quickActionsScreen.IsShowing);
        Click(World.Find(toggle)!);
        Assert.Equal((false, PokerActionsPanel.QuickActionStateEnum.None), (Game.LocalPlayer.IsSitOutRequest, Panel.QuickActionState));
        Click(Panel.checkFoldButton.Object);
        Assert.Equal(PokerActionsPanel.QuickActionStateEnum.CheckFold, Panel.QuickActionState);
        Play(frames: 20, Frame);
        Click(World.Find(toggle)!);
        Assert.True(Game.LocalPlayer.IsSitOutRequest || Panel.QuickActionState == PokerActionsPanel.QuickActionStateEnum.CallAny);
    }

    /// <summary>The player may come back to another table just when it is his or her turn there.</summary>
    [Fact]
    public void A_choice_made_at_one_table_is_not_played_at_another()
    {
        Open(CashTable, 2000, 2000, 2000);
        PlayUntil(() => Game.IsHandUnderWay);
        Panel.OnToggleCallAnyMsg();
        Game.OnLeftTable();
        Assert.Equal(PokerActionsPanel.QuickActionStateEnum.None, Panel.QuickActionState);
    }

    /// <summary>Nothing is offered to a player whose last chips went into the ante.</summary>
    [Fact]
    public void Who_is_all_in_has_nothing_to_choose()
    {
        Open(CashTable, 2000, 2000);
        PlayUntil(() => Game.NumMatches == 2);
        Game.LocalPlayer.ChipStack = 5;
        PlayUntil(() => Game.LocalPlayer.IsAllIn);
        Play(frames: 10, Frame);
        Assert.False(Panel.quickActionsScreen.Object.IsActive);
    }

    /// <summary>After a time-out, the player takes part in the next hand again. In a tournament, the player can choose to sit out instead.</summary>
    [Theory]
    [InlineData(TableType.CashGame, false)]
    [InlineData(TableType.SitAndGo, true)]
    public void Who_was_too_slow_can_only_sit_out(TableType type, bool isOffered)
    {
        LocalMove = player =>
        {
            if (!IsPressed()) player.CallOrCheck();
        };
        Open(TestTable.Of(type), 2000, 2000, 2000);
        PlayUntil(() => Panel.pokerActionsScreen.IsShowing && IsPressed());
        Game.HandleAutoFoldMcOnly(0);
        Play(frames: 10, Frame);
        Assert.True(Game.LocalPlayer.IsSittingOut);
        Assert.Equal((isOffered, isOffered), (Panel.quickActionsScreen.IsUp, Panel.sitOutObj.IsActiveInHierarchy));
        Assert.False(isOffered && Panel.callAnyButton.Object.Require<BoxCollider>().Enabled);
        // SIT OUT must be off: the player has missed a turn, but not asked to sit out.
        Assert.False(Panel.sitOutOn.Object.IsActive);

        bool IsPressed() => Game.LocalPlayer.AmountOwed > 0 && Table.All(static player => player.IsInHand);
    }

    /// <summary>In a tournament, a player can sit out for as long as the chips last.</summary>
    [Fact]
    public void Who_sits_out_keeps_the_seat_and_can_come_back()
    {
        // Fold the first hand: the player could lose all chips in it.
        LocalMove = _ => Panel.OnFoldClickMsg();
        Open(SitAndGoTable, 2000, 2000, 2000);
        PlayUntil(() => Game.LocalPlayer.IsFolded || Game.NumMatches > 1);
        Panel.OnToggleSitOutMsg();
        PlayHands(3);
        PlayUntil(() => Game.LocalPlayer.IsSittingOut);
        LocalMove = null;
        Panel.OnToggleSitOutMsg();
        PlayUntil(() => Panel.IsShowing);
        Assert.False(Game.LocalPlayer.IsSittingOut);
    }

    /// <summary>
    /// While the player looks at an opponent's open cards, the buttons are hidden. They return when the player closes the cards or the opponent leaves, but
    /// not after the end of the turn.
    /// </summary>
    [Theory]
    [InlineData("done")]
    [InlineData("left")]
    [InlineData("over")]
    public void Looking_at_other_cards_gives_the_buttons_back_while_it_is_the_players_turn(string end)
    {
        var isTurnOver = end == "over";
        LocalMove = null;
        Open(SitAndGoTable, 2000, 2000, 2000);
        PlayUntil(() => Panel.pokerActionsScreen.IsShowing);
        var hand = Game.avatars[1].holeCardsFan;
        hand[0].cardBase!.IsFaceUp = true;
        hand[0].OnClick();
        Play(frames: 10, Frame);
        var board = World.Find<InstructionBanner>()!;
        Assert.Equal((false, true), (Panel.IsShowing, board.IsCloseButtonVisible));
        Game.LocalPlayer.IsSitOutRequest = true;
        if (isTurnOver) Game.LocalPlayer.SitOut(isSitOut: true, logAction: true);
        else Panel.OnToggleSitOutMsg();
        if (end == "done") board.closeButton.OnClick();
        else if (end == "left") hand.Reset(showAnimation: true);
        Play(frames: 10, Frame);
        Assert.Equal((isTurnOver, !isTurnOver), (Game.LocalPlayer.IsFolded, Panel.IsShowing));
        Assert.Equal((false, false), (hand.IsExpanded, board.IsCloseButtonVisible));
    }

    /// <summary>Until the hand is dealt, the dealer is the current player: here the local player.</summary>
    [Fact]
    public void Looking_at_other_cards_brings_no_buttons_before_the_hand_is_dealt()
    {
        Open(CashTable, 2000, 2000);
        PlayUntil(() => Game.NumMatches > 1 && Table.DealerPosition == 0);
        var card = Give(CardType.LiquidCourage, seat: 1);
        card.IsFaceUp = true;
        card.view!.OnClick();
        NotificationCenter.Post(NotificationType.CancelledAction);
        Play(frames: 10, Frame);
        Assert.False(Panel.IsShowing);
    }

    /// <summary>The card is played while the new community cards still turn over.</summary>
    [Theory]
    [InlineData(PokerActionsPanel.QuickActionStateEnum.None)]
    [InlineData(PokerActionsPanel.QuickActionStateEnum.CallAny)]
    public void A_card_played_before_the_buttons_come_keeps_them_waiting(PokerActionsPanel.QuickActionStateEnum choice)
    {
        var card = PlayCardBeforeButtonsCome(choice);
        Play(frames: 60, Frame);
        Assert.Equal((true, false, true), (card.IsAtWork, Panel.IsShowing, Game.IsLocalPlayerPlaying));

        NotificationCenter.Post(NotificationType.CancelledAction);
        Play(frames: 10, Frame);
        var isAsked = choice == PokerActionsPanel.QuickActionStateEnum.None;
        Assert.Equal((isAsked, isAsked), (Panel.IsShowing, Game.IsLocalPlayerPlaying));
    }

    /// <summary>Closing the game cancels the card in use, but must not make the chosen move.</summary>
    [Fact]
    public void The_end_of_the_game_makes_no_move_that_was_chosen_before()
    {
        PlayCardBeforeButtonsCome(PokerActionsPanel.QuickActionStateEnum.CallAny);
        World.Quit();
        Assert.True(Game.IsLocalPlayerPlaying);
    }

    /// <summary>
    /// Quick clicks make only one move, and only once the buttons are fully shown. After a missed turn, clicks are ignored for another second, as they may be
    /// meant for that turn.
    /// </summary>
    [Theory]
    [InlineData(false, 0.2, 1.0)]
    [InlineData(true, 1.2, 2.0)]
    public void Clicks_on_a_board_that_comes_or_goes_do_nothing(bool hasMissedTurn, double earliest, double latest)
    {
        var (calls, shownAt, calledAt) = (0, 0.0, 0.0);
        LocalMove = null;
        On(NotificationType.PlayerCalled, _ =>
        {
            if (Game.CurrentPlayer == Game.LocalPlayer) (calls, calledAt) = (calls + 1, World.Clock.Time);
        });
        Open(CashTable, 2000, 2000, 2000);
        if (hasMissedTurn) Game.OnTimeUp(0);
        PlayUntil(() => Panel.IsShowing);
        shownAt = World.Clock.Time;
        for (var time = 0; time < 40; time++) Click(Panel.callOrCheckLabel.Object);
        Assert.Equal(1, calls);
        Assert.InRange(calledAt - shownAt, earliest, latest);
    }

    /// <summary>The warning after a time-out waits for the player's next turn, as the player may be away until then.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_has_slept_through_a_turn_reads_as_the_next_one_begins_what_another_one_costs(bool hasChosen)
    {
        var warnings = 0;
        On(NotificationType.ShowNotificationBanner, note => warnings += (string)note.data! == World.Localisation.Get("timeUp.warning") ? 1 : 0);
        LocalMove = null;
        Open(CashTable, 2000, 2000, 2000);
        PlayUntil(() => Game.LocalPlayer.IsSittingOut);
        PlayUntil(() => Game.NumMatches == 2 && Panel.quickActionsScreen.IsShowing);
        Assert.Equal(0, warnings);
        if (hasChosen) Click(Panel.callAnyButton.Object);
        PlayUntil(() => warnings > 0);
        Assert.Equal(Game.LocalPlayer, Game.CurrentPlayer);
        PlayUntil(() => Panel.IsShowing);
        Play(frames: 100, 0.1);
        Click(Panel.callOrCheckLabel.Object);
        PlayUntil(() => Game.CurrentPlayer != Game.LocalPlayer);
        PlayUntil(() => Panel.IsShowing);
        Assert.Equal(1, warnings);
    }

    /// <summary>After a click on RAISE, the button that confirms the raise appears in the same place.</summary>
    [Fact]
    public void A_double_click_on_raise_asks_for_the_size()
    {
        LocalMove = null;
        Open(CashTable, 2000, 2000, 2000);
        PlayUntil(() => Panel.pokerActionsScreen.IsShowing);
        var stack = Game.LocalPlayer.ChipStack;
        Click(Panel.betOrRaiseLable.Object);
        Click(Panel.confirmLabel.Object);
        Assert.True(Panel.bettingOptions.IsActive);
        Play(frames: 10, Frame);
        Assert.Equal(stack, Game.LocalPlayer.ChipStack);
        Click(Panel.confirmLabel.Object);
        Play(frames: 2, Frame);
        Assert.Equal(stack - 100, Game.LocalPlayer.ChipStack);
    }

    /// <summary>Escape normally asks whether to leave the table.</summary>
    [Fact]
    public void Escape_leads_back_from_the_size_of_a_bet()
    {
        LocalMove = null;
        Open(CashTable, 2000, 2000, 2000);
        PlayUntil(() => Panel.pokerActionsScreen.IsShowing);
        Panel.OnBetOrRaiseClickMsg();
        Play(frames: 2, Frame);
        World.Machine.Keyboard.Press(Key.Escape);
        Play(frames: 2, Frame);
        Assert.Equal((true, false), (Panel.actionButtons.IsActive, Panel.bettingOptions.IsActive));
    }

    /// <summary>Checks the player's stack as soon as the move has changed it.</summary>
    protected override void Step()
    {
        base.Step();
        if (stack is not var (before, after) || Game.LocalPlayer.ChipStack == before) return;
        Assert.Equal(after, Game.LocalPlayer.ChipStack);
        stack = null;
    }

    private ActionCard PlayCardBeforeButtonsCome(PokerActionsPanel.QuickActionStateEnum choice)
    {
        Open(CashTable, 2000, 2000);
        PlayUntil(() => Game.PokerStage == GameController.PokerStageType.Flop && Game.IsLocalPlayerPlaying && CardViewBase.AreCardsMoving);
        LocalMove = null;
        Game.LocalPlayer.ShotsLeft = 5;
        Panel.QuickActionState = choice;
        var card = Give(CardType.Bandana);
        card.overriddenDiceValueToActivate = 1;
        Begin(card);
        return card;
    }

    private static int Cost(string text) =>
        int.Parse("0" + string.Concat(text.Where(char.IsAsciiDigit)), CultureInfo.InvariantCulture);

    private void Choose(int way, Random random)
    {
        if (way == 0) Panel.OnBettingOption1ClickedMsg();
        if (way == 1) Panel.OnBettingOption2ClickedMsg();
        if (way == 2) Panel.OnBettingOption3ClickedMsg();
        if (way == 3) Panel.OnAllInClickMsg();
        if (way == 4) Panel.betSlider.Value = random.NextSingle();
    }
}

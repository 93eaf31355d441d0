using Faceoff.Engine.Ui;
using Faceoff.GameCore.Tests.Backend;
using Faceoff.GameCore.Tests.GameFlow;
using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.GameCore.Tests.TableView;

/// <summary>The dialogs at a table for new chips, prizes and the last hand.</summary>
public sealed class TableDialogTests : HandRun
{
    private readonly RefusingAccounts accounts = new();

    public TableDialogTests() => OnlineServices.Instance.Connect(new("http://127.0.0.1"), accounts);

    private CashGameBustedBuyInDialog Dialog => Game.cashGameBustedBuyInDialog;

    /// <summary>The slider offers 20 to 100 whole big blinds. Its maximum is lower if the player can't pay that much.</summary>
    [Theory]
    [InlineData(9000, 0f, "$1,000", "$5,000", true)]
    [InlineData(9000, 0.5f, "$3,000", "$5,000", true)]
    [InlineData(9000, 0.51f, "$3,050", "$5,000", true)]
    [InlineData(1962, 1f, "$1,950", "$1,950", true)]
    [InlineData(1010, 1f, "$1,000", "$1,000", true)]
    [InlineData(900, 1f, "$1,000", "$1,000", false)]
    public void A_new_stack_fits_the_table_and_the_purse(int balance, float slider, string amount, string most, bool canBeBought)
    {
        OfferChips(balance);
        Dialog.slider.Value = slider;
        Assert.Equal(
            (amount, canBeBought, !canBeBought), (Dialog.currentBuyin.Text, Dialog.addChipsButton.IsActive, Dialog.message.Text.Length > 0));
        Assert.Equal(("$1,000", most), (Dialog.minBuyin.Text, Dialog.maxBuyin.Text));
    }

    /// <summary>The balance is as high as possible, and more winnings are on their way to it.</summary>
    [Fact]
    public void The_richest_player_can_pay_for_a_seat()
    {
        TableChips.Instance.BuyIn(2000, null);
        TableChips.Instance.Keep(9000, null);
        TableChips.Instance.BringBack();
        OfferChips(balance: int.MaxValue);
        Assert.Equal((int.MaxValue.InMoney(), true), (Dialog.balance.Text, Dialog.addChipsButton.IsActive));
        Game.LocalPlayer.ChipStack = 2000;
        Assert.NotNull(WayBack.NoteLostTable());
        // Take the errors of the refused bookings out of the log.
        TakeLines(LogLevel.Error);
    }

    /// <summary>The player leaves if he or she decides too late, or if the payment is refused.</summary>
    [Theory]
    [InlineData(false, 19)]
    [InlineData(true, 1)]
    public void Without_new_chips_the_table_is_left(bool isRefused, int seconds)
    {
        OfferChips(balance: 3000);
        Play(frames: seconds * 10, 0.1);
        if (isRefused) Dialog.OnBuyButtonMsg();
        else Assert.True(Dialog.IsOffering);
        Play(frames: 40, 0.1);
        Assert.Null(Game.pokerTable);
        TakeLines(LogLevel.Error);
    }

    /// <summary>The first two places win a prize. The others can go on watching.</summary>
    [Theory]
    [InlineData(1, "3,000", 3000)]
    [InlineData(2, "1,000", 1000)]
    [InlineData(3, "", 0)]
    public void The_end_of_a_Sit_and_Go_pays_its_prize(int position, string prize, int won)
    {
        Open(SitAndGoTable, 1000, 1000, 1000);
        PlayerData.SyncCurrenciesFromServer(500, 0);
        var dialog = Game.sitAndGoBustedDialog;
        dialog.Show(position);
        Assert.Equal((prize, won > 0, won == 0), (dialog.prizeLabel.Text, dialog.winnerButton.IsActive, dialog.loserButtons.IsActive));
        Assert.Equal(won, accounts.Requests.OfType<NamedEvent>().Sum(static request => (long)(request.Attributes["delta"] ?? 0L)));
    }

    /// <summary>The tournament is over, but the table stays open until the player closes the dialog with the prize.</summary>
    [Fact]
    public void Who_came_second_leaves_when_the_prize_has_been_seen()
    {
        Open(SitAndGoTable, 1000, 1000);
        PlayerData.SyncCurrenciesFromServer(500, 0);
        PlayUntil(() => Table.moveCount == 3);
        Game.LocalPlayer.ChipStack = Game.LocalPlayer.AmountInPot = 0;
        Game.InterruptHandWithNewHand();
        PlayUntil(() => Game.sitAndGoBustedDialog.position == 2, within: 20);
        Play(frames: 100, 0.1);
        Assert.NotNull(Game.pokerTable);
        Game.sitAndGoBustedDialog.OnLeaveButtonMsg();
        Play(frames: 40, 0.1);
        Assert.Null(Game.pokerTable);
        // Take the errors of the refused prize out of the log.
        TakeLines(LogLevel.Error);
    }

    /// <summary>A row of the dialog may have shown another hero before.</summary>
    [Theory]
    [InlineData(Hero.Granny, Hero.Granny, "granny")]
    [InlineData(Hero.Granny, Hero.Mayor, "mayor")]
    public void The_last_hand_shows_each_players_hero(Hero before, Hero now, string name)
    {
        Open(CashTable, 2000, 2000, 2000);
        Play(frames: 2);
        foreach (var hero in (Hero[])[before, now])
        {
            Table[1].heroIndex = (byte)hero;
            Game.faceoffDialog.SetUp(isEveryoneElseFolded: true);
        }

        Game.faceoffDialog.ReShow();
        Play(frames: 20, 0.1);
        var row = Game.faceoffDialog.items.Single(item => item.Object.IsActive && item.playerName.Text == Table[1].Name);
        var busts = new List<AlignBust>();
        row.Object.CollectAll(busts, below: true);
        var bust = Assert.Single(busts);
        Assert.Equal((name, bust.NeutralWorldPos), (bust.characterName, bust.lookAtTargetWorldPos));
    }

    [Fact]
    public void The_last_hand_darkens_what_was_shot()
    {
        Open(CashTable, 2000, 2000);
        Game.StopRoutines();
        Card[] board = [Card.Create(new("2H")), Card.Create(new("7D")), Card.Create(new("9C"))];
        Table.getCommunityCards().Restore([.. board], board.Length, []);
        board[1].isBurnt = true;
        Game.faceoffDialog.SetUp(isEveryoneElseFolded: true);
        var colors = Game.faceoffDialog.communityCards.Select(static card => card.Color).ToList();
        Assert.Equal([false, true, false, false, false], colors.Select(color => color != colors[0]));
    }

    /// <summary>The dialog mustn't show a hand from before the player sat down, or one from another table.</summary>
    [Fact]
    public void The_last_hand_can_be_opened_once_one_has_ended_at_this_table()
    {
        for (var tables = 0; tables < 2; tables++)
        {
            Open(CashTable, 2000, 2000, 2000);
            PlayUntil(() => Game.IsHandUnderWay);
            Game.InterruptHandWithNewHand();
            PlayUntil(() => Game.NumMatches == 2 && Game.IsHandUnderWay);
            Assert.False(Game.previousFaceoffResultButton.IsActive);
            foreach (var other in Table.Skip(1)) other.Fold(logAction: false);
            PlayUntil(() => Game.IsBetweenHands);
            // The master client may start the next hand while the winner can still show the cards here.
            Game.StartMatch(null);
            PlayUntil(() => Game.IsHandUnderWay);
            Assert.Equal((true, true), (Game.previousFaceoffResultButton.IsActive, Game.buyMoreInGameChipsButton.IsActive));
            // The buttons must disappear with the table: the next table may not update them at once.
            Game.OnLeftTable();
            Assert.Equal((false, false), (Game.previousFaceoffResultButton.IsActive, Game.buyMoreInGameChipsButton.IsActive));
        }
    }

    /// <summary>The list begins with the best hand. Before the flop, no hand is marked.</summary>
    [Theory]
    [InlineData("AHAS", "", "")]
    [InlineData("AHAS", "2H7D9C", "[FFFF00]9[-]")]
    [InlineData("AHKH", "THJHQH", "[FFFF00]1[-]")]
    public void The_list_of_hands_marks_the_players_own(string hole, string board, string marked)
    {
        Open(CashTable, 2000, 2000);
        Game.StopRoutines();
        foreach (var card in Cards(hole)) Game.LocalPlayer.GetHoleCards().Add(card);
        Table.getCommunityCards().Restore(Cards(board), board.Length / 2, []);
        var dialog = Interface.Get<HandRanksDialog>();
        dialog.Open();
        Assert.Equal(marked, string.Concat(dialog.numbers.Select(static number => number.Text).Where(static text => text.Contains('['))));

        static List<Card> Cards(string names) => [.. names.Chunk(2).Select(static name => Card.Create(new(name)))];
    }

    [Theory]
    [InlineData("previousFaceoffResultButton", StateManager.State.DialogFaceoff)]
    [InlineData("handRanksButton", StateManager.State.DialogHandRanks)]
    [InlineData("buyMoreInGameChipsButton", StateManager.State.DialogCashGameTableBuyIn)]
    public void What_belongs_to_a_table_closes_with_it(string button, StateManager.State state)
    {
        Open(CashTable, 2000, 2000, 2000);
        PlayUntil(() => Game.NumMatches == 2 && Game.IsLocalPlayerPlaying);
        LocalMove = null;
        var buttons = new List<UiButton>();
        Game.gameView.CollectAll(buttons, below: true);
        buttons.Single(tool => tool.Object.Name == button).OnClick();
        Play(frames: 20, Frame);
        Assert.Equal(state, StateManager.Instance.CurrentState);
        Game.OnLeftTable();
        Play(frames: 20, Frame);
        Assert.Equal(StateManager.State.MainMenu, StateManager.Instance.CurrentState);
        Assert.DoesNotContain(World.Find<UiRoot>()!.Object.Children, static child => child.IsActive && child.Get<ScreenBase>() is not null);
    }

    private void OfferChips(int balance)
    {
        PlayerData.SyncCurrenciesFromServer(balance, 0);
        Open(CashTable, 2000, 2000, 2000);
        Play(frames: 1);
        Game.LocalPlayer.ChipStack = 0;
        Dialog.Offer();
        Play(frames: 2);
    }
}

/*
 * Checks that chips are neither lost nor doubled between the player's balance at the service and
 * the stack at a table. Begin starts a game in a folder of its own and sets wealth back to the
 * start balance. The tests then buy in, win, lose and break things, and change wealth by what the
 * player should have gained or lost. AssertSettled waits until the line is idle and compares
 * wealth with the balance at the service, the one the game knows and the one it shows.
 * RestoreLostChips brings a stack home, so it usually comes before that check.
 */
using Faceoff.Online.Protocol;

namespace Faceoff.GameCore.Tests.Backend;

/// <summary>Moves chips between the balance and tables, and ends the game or the service at every step.</summary>
public class MoneyTests : AccountRun
{
    private const int StartBalance = 10000;

    /// <summary>
    /// What the player should own once everything is settled. Buy-ins and rebuys don't change it,
    /// because those chips only move to the table and come home later.
    /// </summary>
    private int wealth = StartBalance;

    [Theory]
    [InlineData(0)]
    [InlineData(5)]
    public void Killing_the_game_at_any_step_neither_loses_nor_doubles_chips(double delay)
    {
        // Each round kills the game one step later than the last. The loop ends with the first
        // round that has too few steps to reach the kill.
        for (var kill = 0; ; kill++)
        {
            Disk? left = null;
            var steps = 0;
            Begin(delay, "game" + kill);
            Line.OnStep = () =>
            {
                // With kill at 2, steps 0 and 1 pass and the third one ends the game.
                if (steps++ != kill) return;
                // The copy is taken before the line dies, so nothing that the rest of PlayTables
                // does can reach it.
                left = Machine.Copy(Machine.Folder + "-left");
                Line.IsDead = true;
            };
            PlayTables();
            if (left is null) break;

            // Goes on from the files as they were at the moment of the kill.
            Machine = left;
            StartGame(delay);
            PlayUntil(() => IsLoaded, 180);
            CurrencyDataChips.RestoreLostChips();
            AssertSettled($"killed at step {kill}");
        }

        // The last round ran undisturbed, and its chips must add up too.
        AssertSettled("not killed");
    }

    [Fact]
    public void A_service_that_dies_before_any_of_its_answers_neither_loses_nor_doubles_chips()
    {
        for (var death = 0; ; death++)
        {
            var requests = 0;
            Begin(0.2, "game" + death);
            Line.OnCarriedOut = () =>
            {
                if (requests++ == death) Line.CutFor(3);
            };
            PlayTables();
            AssertSettled($"dead at request {death}");
            // Fewer requests than needed means that no cut took place. With 4 requests in all, the
            // rounds 0 to 3 each cut one and round 4 is the undisturbed last one.
            if (requests <= death) break;
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Bets_come_back_once_when_the_service_has_ended_and_never_otherwise(bool hasEnded)
    {
        Begin(0.2, "game");
        Chips.BuyIn(2000);
        PlayFor(2);
        Win(-700);
        if (hasEnded) SitAtTheEnd("room");
        // The stack is 1300 by now, and the 700 are the bet that comes back if the service has
        // ended. The player then has 10000 again, and otherwise 9300.
        TableChips.Instance.Keep(TableChips.Instance.Stack, new() { Room = "room", ChipsIfServiceEnds = 700, IsBet = true });
        var news = new List<object?>();
        NotificationCenter.AddListener(note => news.Add(note.data), NotificationType.ShowNotificationBanner);
        KeptPlace.Current = new("room", TableNumber: 2, default);
        CurrencyDataChips.RestoreLostChips();
        wealth += hasEnded ? 700 : 0;
        AssertSettled("away from the table");
        Assert.Contains(hasEnded ? "$700 from your last table is back in your purse." : "The hand that you left has cost you $700.", news);
        // After the refund, the game must not offer to return to the table.
        Assert.Equal(hasEnded, KeptPlace.Last is null);
        // A second call must not pay the same bet again.
        CurrencyDataChips.RestoreLostChips();
        AssertSettled("later");
    }

    /// <summary>Message 5 is an all-in, and message 7 a won pot. The last one that arrived before the disconnect decides how many chips come back.</summary>
    [Theory]
    [InlineData(4, 2000)]
    [InlineData(5, 0)]
    [InlineData(6, 0)]
    [InlineData(7, 3500)]
    [InlineData(null, 2000)]
    public void What_was_on_its_way_when_the_line_broke_counts_as_far_as_it_was_passed_on(int? passedOn, int home)
    {
        Begin(0.2, "game");
        Chips.BuyIn(2000);
        PlayFor(2);
        if (passedOn is { } words) EndLine("line", words);
        else SitAtTheEnd("room");
        // The entry with the highest number that was still passed on decides. With 6 passed on
        // there is no entry 6, so entry 5 counts and nothing comes back. If the service itself has
        // ended, ChipsIfServiceEnds counts instead.
        TableChips.Instance.Keep(0, new() { Room = "room", Line = "line", ChipsIfServiceEnds = 2000, ChipsByWords = new() { [4] = 2000, [5] = 0, [7] = 3500 } });
        CurrencyDataChips.RestoreLostChips();
        // The buy-in took 2000 from the balance, so only the difference changes the wealth: 3500
        // coming home is a gain of 1500.
        wealth += home - 2000;
        AssertSettled("away from the table");
    }

    [Fact]
    public void A_bet_that_is_lost_is_told_of_though_a_later_one_comes_back()
    {
        Begin(0.2, "game");
        Chips.BuyIn(2000);
        PlayFor(2);
        EndLine("line", 5);
        // Five messages were passed on, so 700 of the 1000 chips come back and 300 are lost. The
        // player must hear of both.
        TableChips.Instance.Keep(1000, new() { Room = "room", Line = "line", ChipsIfServiceEnds = 1000, ChipsByWords = new() { [4] = 1000, [5] = 700, [6] = 0 }, IsBet = true });
        var news = new List<object?>();
        NotificationCenter.AddListener(note => news.Add(note.data), NotificationType.ShowNotificationBanner);
        CurrencyDataChips.RestoreLostChips();
        PlayUntil(() => Line.IsIdle);
        Assert.Contains("$700 from your last table is back in your purse.", news);
        Assert.Contains("The hand that you left has cost you $300.", news);
    }

    /// <param name="isTooLate">Whether the player started the game too late to reconnect. Otherwise, the place was lost during the reconnect.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_fee_of_a_tournament_comes_back_when_the_place_is_gone_with_the_service(bool isTooLate)
    {
        Begin(0.2, "game");
        SitAtTheEnd("room");
        var place = KeptPlace.Current = new("room", TableNumber: 2, default);
        if (isTooLate) WayBack.OfferKeptPlace(place);
        else WayBack.TellThatPlaceIsGone(place);
        // No fee was paid in this test, so the refund shows as a gain on top of the start balance.
        wealth += TableData.GetTable(2).sitAndGoBuyin;
        AssertSettled("without a place");
    }

    /// <summary>The next player on this machine must not get the fee.</summary>
    [Fact]
    public void The_fee_of_a_tournament_that_has_ended_with_the_service_waits_for_whoever_logs_out()
    {
        Begin(0.2, "game");
        SitAtTheEnd("room");
        KeptPlace.Current = new("room", TableNumber: 2, default);
        new SceneObject("settings") { IsActive = false }.Add<SettingsDialog>().OnLogout();
        // Confirms the last message, which the dialog has shown to ask about the log-out.
        Messages[^1].onOk!();
        var own = Machine;
        // Another device id on the same folder: a different player who finds the files of the one
        // before.
        Machine = own with { DeviceId = "next player" };
        StartGame(0.2);
        PlayUntil(() => IsLoaded);
        // Leaves time for a wrong claim to reach the service before the balance is read.
        PlayFor(3);
        Assert.Equal(StartBalance, ChipsAtServer());

        Machine = own;
        StartGame(0.2);
        PlayUntil(() => IsLoaded);
        wealth += TableData.GetTable(2).sitAndGoBuyin;
        AssertSettled("logged in again");
    }

    /// <summary>A fast player may join the next tournament before the game has claimed back the fee of the last one.</summary>
    [Fact]
    public void The_fee_of_a_tournament_comes_back_though_the_player_is_in_the_next_one()
    {
        Begin(0.2, "game");
        SitAtTheEnd("room");
        var table = TableData.GetTable(2);
        // Each room is reported twice, and the fee must still come back once. Only the first room
        // has ended with its service, so the next one gives nothing back.
        foreach (var room in (string[])["room", "room", "next room", "next room"]) KeptPlace.Keep(room, table);
        wealth += table.sitAndGoBuyin;
        AssertSettled("in the next tournament");
        Assert.Equal("next room", KeptPlace.Current?.Room);
    }

    /// <summary>Each answer contains the service's balance, which includes the answered change. That change must not be counted twice.</summary>
    [Theory]
    [InlineData(0.2)]
    [InlineData(2)]
    public void What_the_player_does_on_another_machine_shows_with_the_next_answer(double delay)
    {
        Begin(delay, "game");
        Spend(300);
        Chips.BuyIn(2000);
        Chips.Rebuy(1000, static _ => { });
        var shown = new List<int>();
        NotificationCenter.AddListener(_ => shown.Add(Chips.visualVal), NotificationType.ChipsChanged);
        // Waits for the first change on the screen, so that the next chips are spent elsewhere
        // while the game may still await answers.
        PlayUntil(() => shown.Count > 0);
        Spend(50);
        PlayUntil(() => Line.IsIdle);
        // 300 and 50 were spent elsewhere and 3000 went to the table, which leaves 6650.
        Assert.Equal(StartBalance - 350 - 3000, Chips.visualVal);
        // The shown balance never rises, as every change so far takes chips from it.
        Assert.Equal(shown.OrderDescending(), shown);

        // The shown balance leaves out a sack's chips until the player takes them. Chips spent on another machine are subtracted at once.
        SackData? opened = null;
        HxServerManager.Instance.virtualGoods.BuySacks("Common", 1, null);
        Spend(7);
        HxServerManager.Instance.sacks.RedeemOwnedSack("Common", sack => opened = sack);
        PlayUntil(() => opened is not null && Line.IsIdle);
        Assert.Equal(StartBalance - 357 - 3000, Chips.visualVal);
        foreach (var parcel in opened!.ParcelsData) parcel.Take();
        // RestoreLostChips isn't called here, so the 3000 chips at the table count as gone. The
        // sack's chips count now that they are taken.
        wealth -= 357 + 3000 - opened.AmountOf(ParcelDataBase.Chips);
        AssertSettled("after the sack");

        // Changes the balance past the game, which learns of it only from a later answer.
        void Spend(int chips) => Elsewhere(new Online.Protocol.Accounts.NamedEvent("currency_chips_modify") { Durable = true }.Set("delta", -chips).Set("reason", "elsewhere"));
    }

    /// <summary>Copies the game's files either at the table, while a rebuy is unanswered, or just after the player has left the table.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void However_often_older_files_are_put_back_each_stack_comes_home_once(bool isAtTable)
    {
        Begin(0.2, "game");
        Chips.BuyIn(2000);
        PlayFor(2);
        Win(220);
        if (isAtTable) Chips.Rebuy(1000, static _ => { });
        else CurrencyDataChips.RestoreLostChips();
        // The first game plays on after this copy and settles with the service. The copied files
        // therefore know less than the service does.
        var copy = Machine.Copy(Machine.Folder + "-copy");
        PlayFor(2);
        CurrencyDataChips.RestoreLostChips();
        AssertSettled("before");
        for (var start = 0; start < 3; start++)
        {
            // Each start gets a fresh copy of the same old files, so the starts can't learn from
            // each other.
            Machine = copy.Copy(copy.Folder + start);
            StartGame(0.2);
            PlayUntil(() => IsLoaded);
            CurrencyDataChips.RestoreLostChips();
            AssertSettled($"start {start}");
            Chips.BuyIn(3000);
            // Every start costs 500 for good: from 10220 the wealth goes to 9720, 9220 and 8720.
            Win(-500);
            CurrencyDataChips.RestoreLostChips();
            AssertSettled($"after another table, start {start}");
        }
    }

    /// <summary>The player has the same id at both servers. The other one must still not get the chips.</summary>
    [Theory]
    [InlineData("https://friend.example")]
    [InlineData("http://127.0.0.1:5080")]
    public void What_lies_on_a_table_waits_while_the_player_is_at_another_server(string other)
    {
        Begin(0.2, "game");
        Chips.BuyIn(2000);
        PlayFor(2);
        SitAtTheEnd("room");
        KeptPlace.Current = new("room", TableNumber: 2, default);
        var (home, player) = (Address, PlayerData.UserID);
        Address = new(other);
        StartGame(0.2);
        PlayUntil(() => IsLoaded);
        CurrencyDataChips.RestoreLostChips();
        WayBack.OfferKeptPlace(KeptPlace.Last);
        PlayFor(3);
        // The 2000 chips are still missing from the balance, so neither the stack nor the fee was
        // claimed here.
        Assert.Equal((player, StartBalance - 2000), (PlayerData.UserID, ChipsAtServer()));

        Address = home;
        StartGame(0.2);
        PlayUntil(() => IsLoaded);
        CurrencyDataChips.RestoreLostChips();
        WayBack.OfferKeptPlace(KeptPlace.Last);
        // The stack only comes back to where it was taken from, so the fee alone adds to the
        // wealth.
        wealth += TableData.GetTable(2).sitAndGoBuyin;
        AssertSettled("at home");
    }

    /// <summary>The player must get back the chips stored by an earlier version, even if the game has used another server since.</summary>
    [Theory]
    [InlineData("http://127.0.0.1")]
    [InlineData("https://friend.example")]
    public void Chips_that_an_earlier_version_has_kept_come_home(string last)
    {
        Begin(0.2, "game");
        var file = new KeptObject<EarlierContents>("table");
        (file.Value.Stack, file.Value.Owner) = (1500, PlayerData.UserID);
        // This awaited transfer must not lower the balance: the player is expected to gain the
        // full 1500 of the stack.
        file.Value.Transfers.Add(new(Guid.NewGuid(), PlayerData.UserID, -1000, IsAwaited: true));
        file.Save();
        File.Delete(Path.Combine(Machine.Folder, "first-service"));
        // The result isn't needed. The call is there for what it leaves on the disk, now that the
        // file with the first service is gone.
        ServiceFolder.In(Machine.Folder, new(last));
        wealth += 1500;
        StartGame(0.2);
        PlayUntil(() => IsLoaded);
        CurrencyDataChips.RestoreLostChips();
        AssertSettled("at the start");
    }

    private void Begin(double delay, string folder)
    {
        Machine = new(Path.Combine(DataFolder, folder));
        wealth = StartBalance;
        StartGame(delay);
        PlayUntil(() => IsLoaded);
    }

    /// <summary>Plays at two tables, one right after the other.</summary>
    private void PlayTables()
    {
        Chips.BuyIn(2000);
        PlayFor(1);
        Win(-700);
        Chips.Rebuy(1000, isPaid =>
        {
            // 2000 less the lost 700 plus the rebuy of 1000. The stack grows only once the rebuy
            // is paid.
            if (isPaid) CurrencyDataChips.PersistValue(2300);
        });
        PlayFor(6);
        Win(1200);
        Chips.AddToStack(500);
        CurrencyDataChips.RestoreLostChips();
        Chips.BuyIn(3000);
        Win(-1000);
        PlayFor(1);
        CurrencyDataChips.RestoreLostChips();
        PlayUntil(() => Line.IsIdle, 180);
    }

    private void Win(int chips)
    {
        // After a kill the rest of PlayTables still runs, but what it wins or loses no longer
        // happens for the player.
        if (Line.IsDead) return;
        wealth += chips;
        CurrencyDataChips.PersistValue(TableChips.Instance.Stack + chips);
    }

    private void AssertSettled(string when)
    {
        PlayUntil(() => Line.IsIdle, 180);
        // The three balances must agree. One that differs tells whether the service, the game's
        // knowledge or the display is off.
        Assert.True(
            (wealth, wealth, wealth) == (ChipsAtServer(), Chips.serverCachedVal, Chips.visualVal),
            $"{when}: {wealth} expected, {ChipsAtServer()} at the service, {Chips.serverCachedVal} known, {Chips.visualVal} shown");
    }

    private sealed record EarlierTransfer(Guid Id, string Owner, int Chips, bool IsAwaited);

    private sealed class EarlierContents
    {
        public int Stack { get; set; }

        public string Owner { get; set; } = "";

        public List<EarlierTransfer> Transfers { get; init; } = [];
    }
}

using Faceoff.Online.Protocol.Accounts;
using Faceoff.Online.Storage;

namespace Faceoff.Online.Tests.Economy;

public sealed class WalletTests : IDisposable
{
    private readonly TestAccounts accounts = new();

    public void Dispose() => accounts.Dispose();

    [Fact]
    public void A_request_that_comes_again_moves_money_once_and_gets_the_same_answer()
    {
        var player = accounts.NewPlayer();
        var before = accounts.Chips(player);
        var payment = Events.Chips(500);

        var answers = Enumerable.Range(0, 3).Select(_ => accounts.Ask(player, payment).Text).Distinct();

        Assert.Single(answers);
        Assert.Equal(before + 500, accounts.Chips(player));
        using var view = accounts.Get<Database>().Look();
        Assert.Equal(1, view.First<int>("SELECT COUNT(*) FROM ledger WHERE request_id = @id", new { id = payment.Id.ToString("N") }));
    }

    [Fact]
    public void Progress_and_chips_won_count_once_however_much_was_asked_since()
    {
        const string games = "achievement_winGames_50";
        var player = accounts.NewPlayer();
        var (won, progress) = (Events.Won(0, 5000), Events.Progress(games, 3));
        for (var time = 0; time < 2; time++)
        {
            accounts.Do(player, won);
            accounts.Do(player, progress);
            for (var save = 0; save < 40; save++) accounts.Do(player, Events.Save(level: 1));
        }

        Assert.Equal(5000, accounts.Do(player, Events.Boards())["allData_0_0"]!["first"]![0]!["amount"]!.GetValue<int>());
        Assert.Equal(3, accounts.Ask(player, new AccountDetails()).ScriptData!["playerData"]!["achievementsProgression"]![games]!.GetValue<int>());
    }

    [Fact]
    public void A_refusal_is_an_answer_too_and_stays_one()
    {
        var player = accounts.NewPlayer();
        var order = new BuyVirtualGoods("avatar_django", "gold", 1);
        Assert.Equal(AccountErrors.Funds, accounts.Ask(player, order).ErrorCode);

        accounts.Do(player, Events.Gold(5000));
        Assert.Equal(AccountErrors.Funds, accounts.Ask(player, order).ErrorCode);
        Assert.Empty(accounts.Ask(player, new AccountDetails()).VirtualGoods);
    }

    /// <summary>The service's owner reads the ledger in a terminal.</summary>
    [Fact]
    public void The_reason_that_a_game_names_is_one_line_in_the_ledger()
    {
        accounts.Do(accounts.NewPlayer(), Events.Chips(5, "won\n2027-01-01\u001b[1A"));
        using var view = accounts.Get<Database>().Look();
        Assert.Equal("won 2027-01-01 [1A", view.First<string>("SELECT reason FROM ledger WHERE delta = 5"));
    }

    [Fact]
    public void A_buy_in_counts_even_when_it_leads_below_zero()
    {
        var player = accounts.NewPlayer();
        var before = accounts.Chips(player);
        accounts.Do(player, Events.Chips(-before - 700));
        Assert.Equal(-700, accounts.Chips(player));
    }

    [Fact]
    public void A_balance_never_overflows()
    {
        var player = accounts.NewPlayer();
        var before = accounts.Chips(player);
        Assert.Equal(AccountErrors.State, accounts.Ask(player, Events.Chips(int.MaxValue)).ErrorCode);
        Assert.Equal(before, accounts.Chips(player));
    }

    /// <summary>Only the reason "hourly advert" is limited. Adverts of older games, or for players who can't afford any seat, have another reason.</summary>
    [Fact]
    public void The_house_pays_for_one_advert_an_hour_whatever_the_game_remembers()
    {
        const string advert = "hourly advert";
        var (player, other) = (accounts.NewPlayer(), accounts.NewPlayer());
        var chips = accounts.Chips(player);
        var seen = Events.Chips(5000, advert);
        accounts.Do(player, seen);
        accounts.Do(player, seen);
        accounts.Clock.Now += TimeSpan.FromMinutes(49);
        Assert.Equal(AccountErrors.State, accounts.Ask(player, Events.Chips(5000, advert)).ErrorCode);
        Assert.Equal(chips + 5000, accounts.Chips(player));
        accounts.Do(player, Events.Chips(5000));
        accounts.Do(other, Events.Chips(5000, advert));

        // The refused request hasn't restarted the pause, which ends a minute later.
        accounts.Clock.Now += TimeSpan.FromMinutes(1);
        accounts.Do(player, Events.Chips(5000, advert));
        Assert.Equal(AccountErrors.State, accounts.Ask(player, Events.Chips(5000, advert)).ErrorCode);
        Assert.Equal((chips + 15_000, chips + 5000), (accounts.Chips(player), accounts.Chips(other)));

        // The clock was a day ahead. After its correction, the next advert must still be paid.
        accounts.Clock.Now -= TimeSpan.FromDays(1);
        accounts.Do(player, Events.Chips(5000, advert));
    }

    [Fact]
    public void One_player_s_request_id_means_nothing_for_another()
    {
        var (first, second) = (accounts.NewPlayer(), accounts.NewPlayer());
        var payment = Events.Chips(100);
        accounts.Do(first, payment);
        accounts.Do(second, payment);
        Assert.Equal(accounts.Chips(first), accounts.Chips(second));
    }
}

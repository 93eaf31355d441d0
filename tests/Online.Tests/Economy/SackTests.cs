using System.Text.Json.Nodes;
using Faceoff.Online.Content;
using Faceoff.Online.Economy;
using Faceoff.Online.Protocol.Accounts;
using Faceoff.Online.Storage;
using Microsoft.Extensions.DependencyInjection;

namespace Faceoff.Online.Tests.Economy;

public sealed class SackTests : IDisposable
{
    private readonly TestAccounts accounts = new();
    private readonly string player;

    public SackTests()
    {
        player = accounts.NewPlayer();
        accounts.Do(player, Events.Gold(5000));
    }

    public void Dispose() => accounts.Dispose();

    [Fact]
    public void What_a_sack_holds_belongs_to_the_player_before_it_is_shown()
    {
        accounts.Do(player, new BuyVirtualGoods("sack_legendary", "gold", 1));
        var (chips, gold) = (accounts.Chips(player), accounts.Gold(player));

        var sack = accounts.Do(player, Events.Redeem("Legendary"))["sackData"]!.AsObject();

        var parcels = sack["parcels"]!.AsArray().Select(parcel => parcel!.AsObject()).ToList();
        Assert.Equal(chips + Amount(parcels, "chips"), accounts.Chips(player));
        Assert.Equal(gold + Amount(parcels, "gold") + Cards(parcels).Sum(Worth), accounts.Gold(player));
        var owned = accounts.Ask(player, new AccountDetails()).VirtualGoods;
        Assert.False(owned.ContainsKey("sack_legendary"));
        Assert.All(parcels, parcel => Assert.Matches("^[A-Za-z]+_[A-Za-z0-9]+$", parcel["shortCode"]!.GetValue<string>()));
        Assert.All(
            parcels.Where(parcel => parcel["type"]!.GetValue<string>() is not ("chips" or "gold" or "cardPack")),
            parcel => Assert.Equal(1, owned[parcel["shortCode"]!.GetValue<string>()]!.GetValue<int>()));
        Assert.Contains(owned, good => good.Key == "actionCard_tell"); // The only epic card, and always inside.
    }

    [Fact]
    public void Whoever_has_all_cards_of_a_rarity_gets_what_one_is_worth_in_its_place()
    {
        accounts.Do(player, new BuyVirtualGoods("actionCard_tell", "gold", 1)); // The only epic card.
        accounts.Do(player, new BuyVirtualGoods("sack_legendary", "gold", 1));
        var gold = accounts.Gold(player);
        var parcels = accounts.Do(player, Events.Redeem("Legendary"))["sackData"]!["parcels"]!.AsArray().Select(parcel => parcel!.AsObject()).ToList();
        Assert.Equal(100 + 60, Amount(parcels, "gold"));
        Assert.Equal(gold + 100 + 60 + Cards(parcels).Sum(Worth), accounts.Gold(player));
    }

    [Fact]
    public void An_interrupted_opening_waits_for_the_next_log_in_and_pays_once()
    {
        accounts.Do(player, new BuyVirtualGoods("sack_rare", "gold", 1));
        var shown = accounts.Do(player, Events.Redeem("Rare"))["sackData"]!.ToJsonString();
        var chips = accounts.Chips(player);

        Assert.Equal(shown, Opening(player)?.ToJsonString());
        // The game that never got the answer still counts the sack as its own and asks for it again.
        Assert.Equal(shown, accounts.Do(player, Events.Redeem("Rare"))["sackData"]!.ToJsonString());
        Assert.Equal(chips, accounts.Chips(player));

        var agreed = accounts.Do(player, Events.SackShown());
        Assert.Equal(chips, agreed["chipsCompare"]!.GetValue<int>());
        Assert.Equal(0, agreed["sacksOwned"]!["sack_rare"]!.GetValue<int>());
        Assert.Null(Opening(player));
        Assert.Equal(AccountErrors.State, accounts.Ask(player, Events.Redeem("Rare")).ErrorCode);
    }

    [Fact]
    public void A_sack_whose_answer_got_lost_is_shown_before_another_of_its_kind_is_opened()
    {
        accounts.Do(player, new BuyVirtualGoods("sack_common", "gold", 3));
        accounts.Do(player, new BuyVirtualGoods("sack_rare", "gold", 1));
        var lost = accounts.Do(player, Events.Redeem("Common"))["sackData"]!.ToJsonString();
        accounts.Do(player, Events.Redeem("Rare"));
        accounts.Do(player, Events.SackShown());
        Assert.Equal(lost, Opening(player)?.ToJsonString());

        Assert.Equal(lost, accounts.Do(player, Events.Redeem("Common"))["sackData"]!.ToJsonString());
        Assert.Equal(2, accounts.Do(player, Events.SackShown())["sacksOwned"]!["sack_common"]!.GetValue<int>());
        Assert.Null(Opening(player));
    }

    [Fact]
    public void Of_two_interrupted_openings_the_game_is_told_the_newest_and_no_other_follows()
    {
        var device = new DeviceAuthentication { DeviceId = Guid.NewGuid().ToString() };
        var player = accounts.SignIn(device).UserId;
        accounts.Do(player, Events.Gold(500));
        accounts.Do(player, new BuyVirtualGoods("sack_common", "gold", 1));
        accounts.Do(player, new BuyVirtualGoods("sack_rare", "gold", 1));
        accounts.Do(player, Events.Redeem("Common"));
        accounts.Do(player, Events.Redeem("Rare"));
        accounts.SignIn(device);
        Assert.NotNull(Opening(player));
        accounts.Do(player, Events.SackShown());
        Assert.Null(Opening(player));
    }

    [Fact]
    public void A_pack_in_a_sack_gives_each_card_once_and_gold_for_those_that_are_there_already()
    {
        accounts.Do(player, Events.Gold(20_000));
        accounts.Do(player, new BuyVirtualGoods("sack_legendary", "gold", 20));
        var packs = 0;
        for (var opened = 0; opened < 20; opened++)
        {
            var (gold, before) = (accounts.Gold(player), accounts.Ask(player, new AccountDetails()).VirtualGoods);
            var parcels = accounts.Do(player, Events.Redeem("Legendary"))["sackData"]!["parcels"]!.AsArray().Select(parcel => parcel!.AsObject()).ToList();
            accounts.Do(player, Events.SackShown());
            var after = accounts.Ask(player, new AccountDetails()).VirtualGoods;
            var cards = Cards(parcels).ToList();
            Assert.Equal(gold + Amount(parcels, "gold") + cards.Sum(Worth), accounts.Gold(player));
            Assert.All(cards, card => Assert.Equal(1, after[card["shortCode"]!.GetValue<string>()]?.GetValue<int>() ?? 1));
            var news = cards.Where(card => Worth(card) == 0).Select(card => card["shortCode"]!.GetValue<string>()).ToList();
            Assert.Equal(news.Distinct(), news);
            Assert.All(news, card => Assert.False(before.ContainsKey(card)));
            Assert.All(news, card => Assert.True(after.ContainsKey(card)));
            packs += cards.Count / 4;
        }

        Assert.InRange(packs, 3, 17);
    }

    [Fact]
    public void Packs_hold_each_kind_as_often_as_it_weighs_but_none_that_all_players_own()
    {
        using var folder = new TestFolder(isOfGame: true);
        var (kinds, packs) = (Path.Combine(folder.Path, "CardsData.csv"), Path.Combine(folder.Path, "CardPackData.csv"));
        File.AppendAllText(kinds, "Taunt,1,Legendary,,,,,,9\nPersuader,60,Legendary,,,,,,3\nOldTrick,,Legendary,,,,,,1\n");
        File.WriteAllText(packs, File.ReadAllText(packs).Replace("0.8,0.4,0.1", "1,1,1", StringComparison.Ordinal)); // All five cards are legendary.
        using var accounts = new TestAccounts(parts => parts.AddSingleton(new TuningTables(folder.Path)));
        var player = accounts.NewPlayer();
        using var transaction = accounts.Get<Database>().Begin(player);
        for (var pack = 0; pack < 3; pack++)
        {
            var cards = accounts.Get<PackOpener>().Open(new(transaction, player, Guid.NewGuid(), accounts.Clock.Now), Rarity.Legendary);
            string[] expected = ["actionCard_brawl", "actionCard_oldtrick", "actionCard_persuader", "actionCard_persuader", "actionCard_persuader"];
            Assert.Equal(expected, cards.Select(static card => card!["shortCode"]!.GetValue<string>()).Order());
        }
    }

    private JsonNode? Opening(string player) => accounts.Ask(player, new AccountDetails()).ScriptData!["openingSack"];

    private static IEnumerable<JsonObject> Cards(List<JsonObject> parcels) =>
        parcels.SelectMany(parcel => parcel["cards"]?.AsArray().Select(card => card!.AsObject()) ?? []);

    private static int Worth(JsonObject card) => card["gold"]?.GetValue<int>() ?? 0;

    private static int Amount(List<JsonObject> parcels, string type) =>
        parcels.Where(parcel => parcel["type"]!.GetValue<string>() == type).Sum(parcel => parcel["amount"]!.GetValue<int>());
}

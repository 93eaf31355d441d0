/*
 * Checks what an account keeps of a saved profile: level rewards, added xp, language and the
 * reset. Each test has its own TestAccounts and one new player, made in the constructor. Do sends
 * a request and returns its script data, while Ask returns the whole reply, so the tests change
 * the account with one and read it back with the other.
 */
using System.Text.Json.Nodes;
using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.Online.Tests.Accounts;

public sealed class ProfileTests : IDisposable
{
    private readonly TestAccounts accounts = new();
    private readonly string player;

    public ProfileTests() => player = accounts.NewPlayer();

    public void Dispose() => accounts.Dispose();

    [Fact]
    public void Each_level_is_rewarded_once()
    {
        Assert.Empty(accounts.Do(player, Events.Save(level: 1)));
        // Going from level 1 to 5 passes four levels, which give four sacks: three common and one
        // rare.
        Assert.Equal("""{"sack_common":3,"sack_rare":1}""", accounts.Do(player, Events.Save(level: 5)).ToJsonString());
        Assert.Empty(accounts.Do(player, Events.Save(level: 5)));
        // A lower level must neither pay nor set the account back. Otherwise level 6 below would
        // pay for levels 3 to 6 again, instead of one sack.
        Assert.Empty(accounts.Do(player, Events.Save(level: 2)));
        Assert.Equal("""{"sack_common":1}""", accounts.Do(player, Events.Save(level: 6)).ToJsonString());
        // The sacks add up over the saves: 3 + 1 common ones and 1 rare one.
        Assert.Equal("""{"sack_common":4,"sack_rare":1}""", accounts.Ask(player, new AccountDetails()).VirtualGoods.ToJsonString());
        accounts.Do(player, Events.Save(level: 20));
        Assert.Equal("""{"sack_rare":1}""", accounts.Do(player, Events.Save(level: 21)).ToJsonString());
    }

    [Fact]
    public void A_saved_profile_comes_back_whole()
    {
        accounts.Do(player, Events.Save(level: 1, xp: 42));
        var data = accounts.Ask(player, new AccountDetails()).ScriptData!["playerData"]!.AsObject();
        // The reply adds these entries to the profile. Remove returns false for a missing key, so
        // the loop also proves that each one was sent.
        foreach (var unsaved in (string[])["achievementsProgression", "achievementsClaimed", "currentMission", "hasPreviouslyConnectedFaceBookAccount"])
            Assert.True(data.Remove(unsaved), unsaved);
        Assert.True(JsonNode.DeepEquals(data, Events.Profile(level: 1, xp: 42).Attributes), data.ToJsonString());
    }

    [Fact]
    public void Only_what_a_game_has_changed_counts_and_xp_add_up()
    {
        accounts.Do(player, Events.Save(level: 9, xp: 5000));
        // Only the entries listed in "changed" are taken over, so level 1 and "Alpha" are ignored.
        // For xp, the gain counts and not the total: 5000 + 10 = 5010, not 510.
        accounts.Do(player, Events.Profile(level: 1, xp: 510).Set("xpGained", 10).Set("icon", 7).Set("actionCardBack", "Alpha").Set("changed", "xp,icon"));
        var data = accounts.Ask(player, new AccountDetails()).ScriptData!["playerData"]!;
        Assert.Equal(
            (5010, 9, 7, "Normal"),
            (data["xp"]!.GetValue<int>(), data["level"]!.GetValue<int>(), data["icon"]!.GetValue<int>(), data["actionCardBack"]!.GetValue<string>()));
    }

    [Fact]
    public void The_speech_bubbles_speak_the_player_s_language()
    {
        var details = accounts.Ask(player, new AccountDetails()).ScriptData!;
        // Until the player chooses a language, the account reports "undefined" and the bubbles are
        // in English.
        Assert.Equal("undefined", details["language"]!.GetValue<string>());
        Assert.Equal("Howdy, folks!", Greeting(details));

        var changed = accounts.Do(player, new ChangeUserDetails { Language = "Italian" });
        Assert.Equal("Salve, gente!", Greeting(changed));
        Assert.Equal("Salve, gente!", Greeting(accounts.Ask(player, new AccountDetails()).ScriptData!));
        Assert.Equal(AccountErrors.Unknown, accounts.Ask(player, new ChangeUserDetails { Language = "Klingon" }).ErrorCode);
    }

    [Fact]
    public void A_reset_account_is_like_new()
    {
        // Taken before any change, so that the reset can be compared with the whole reply and not
        // just with single values.
        var fresh = Comparable();
        accounts.Do(player, new ChangeUserDetails { DisplayName = "Ann", Language = "Italian" });
        accounts.Do(player, Events.Gold(500));
        accounts.Do(player, new BuyVirtualGoods("sack_common", "gold", 2));
        accounts.Do(player, Events.Redeem("Common"));
        accounts.Do(player, Events.Save(level: 9));
        accounts.Do(player, Events.Progress("achievement_winGames_5", 5));
        // Without this check, the test would also pass if none of the changes showed up in the
        // reply.
        Assert.NotEqual(fresh, Comparable());

        accounts.Do(player, new NamedEvent("player_reset"));
        Assert.Equal(fresh, Comparable());
        Assert.Empty(accounts.Messages(player));
    }

    private static string Greeting(JsonObject scriptData) => scriptData["speechBubbleData"]![1]!["text"]!.GetValue<string>();

    private string Comparable() => accounts.Ask(player, new AccountDetails()).Text;
}

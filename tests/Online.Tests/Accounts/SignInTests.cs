/*
 * Tests how players get into their accounts: by device, by name and password, and by social
 * network, with the limits on guesses, sessions and new accounts. Most tests sign in through
 * TestAccounts and pass the returned UserId to later calls as the account being played. Limits
 * that depend on time are reached by moving accounts.Clock, not by waiting. Where the owner of the
 * service would act, the tests write to the database directly, and OwnersOrders carries out a
 * changed standing.
 */
using System.Security.Cryptography;
using Faceoff.Online.Accounts;
using Faceoff.Online.Protocol.Accounts;
using Faceoff.Online.Storage;
using Microsoft.Extensions.DependencyInjection;

namespace Faceoff.Online.Tests.Accounts;

public sealed class SignInTests : IDisposable
{
    private const string Password = "pä55 Wörd";

    /// <summary>
    /// OneFriend stands in for the social network, so the result of a log-in depends only on the
    /// token that a test sends.
    /// </summary>
    private readonly TestAccounts accounts = new(services => services.AddSingleton<ISocialNetwork, OneFriend>());

    public void Dispose() => accounts.Dispose();

    [Fact]
    public void A_device_finds_its_account_again()
    {
        var device = new DeviceAuthentication { DeviceId = Guid.NewGuid().ToString() };
        var (first, second) = (accounts.SignIn(device), accounts.SignIn(device));
        Assert.Equal((true, false), (IsNew(first), IsNew(second)));
        Assert.Equal(first.UserId, second.UserId);
        // Each sign-in opens a session of its own, even on the same device and account.
        Assert.NotEqual(first.AuthToken, second.AuthToken);
        // Even after the player has chosen a password, the device opens the account without it.
        accounts.SignIn(new Registration("ann", Password, "Ann"), first.UserId);
        Assert.Equal(first.UserId, accounts.SignIn(device).UserId);
        // An id this short is refused. It does not get a new account.
        Assert.Equal(AccountErrors.Credentials, accounts.SignIn(new DeviceAuthentication { DeviceId = "x" }).ErrorCode);
    }

    [Fact]
    public void Each_service_knows_a_device_by_another_name()
    {
        using var folder = new TestFolder();
        var machine = new Installation(folder.Path);
        string[] addresses = ["http://127.0.0.1:5080", "https://poker.example.org", "https://saloon.example.org"];
        // The id depends on the address of the service, so two services cannot recognise the same
        // machine by comparing ids.
        Assert.Equal(3, addresses.Select(address => machine.DeviceId(new(address))).Distinct().Count());
        // Port, path and upper case must not matter, or a player would lose the account when only
        // the form of the address changes.
        Assert.Equal(machine.DeviceId(new("https://poker.example.org:5443/table")), machine.DeviceId(new("https://POKER.example.org")));
        // Both names mean this machine, and the port is ignored here too.
        Assert.Equal(machine.DeviceId(new("http://localhost:1")), machine.DeviceId(new("http://127.0.0.1:2")));
    }

    /// <summary>The owner of the service only has to write one word into the database.</summary>
    [Fact]
    public void An_account_is_barred_or_deleted_by_its_standing()
    {
        var device = new DeviceAuthentication { DeviceId = Guid.NewGuid().ToString(), Country = "IT" };
        var player = accounts.SignIn(device);
        accounts.Do(player.UserId, Events.Save(level: 5));
        accounts.Do(player.UserId, Events.Won(0, 500));
        accounts.SignIn(new Registration("ann", Password, "Ann"), player.UserId);
        Order(player.UserId, "barred");
        // Barring also ends the session that is already open, and does not just stop new sign-ins.
        Assert.Null(accounts.Get<Sessions>().Find(player.AuthToken));
        // The right device and the right password both get State, which differs from the
        // Credentials of a wrong password.
        Assert.Equal((AccountErrors.State, AccountErrors.State), (accounts.SignIn(device).ErrorCode, accounts.SignIn(new Authentication("ann", Password)).ErrorCode));

        // Clearing the standing gives the same account back, so barring has deleted nothing.
        Order(player.UserId, "");
        Assert.Equal(player.UserId, accounts.SignIn(device).UserId);
        Order(player.UserId, "deleted");
        // Order runs a single step, but a deletion can take several. The loop repeats Step until
        // it returns false, when no work is left.
        accounts.Clock.Now += TimeSpan.FromMinutes(1);
        while (accounts.Get<OwnersOrders>().Step(accounts.Clock.Now)) continue;
        Assert.Empty(TablesThatKnow(player.UserId));
        // The row in accounts itself stays, as the query still finds it, but the country from the
        // sign-in is wiped.
        using (var view = accounts.Get<Database>().Look()) Assert.Equal("", view.First<string>("SELECT country FROM accounts WHERE id = @UserId", new { player.UserId }));
        Assert.True(IsNew(accounts.SignIn(device)));
        Assert.Equal(AccountErrors.Credentials, accounts.SignIn(new Authentication("ann", Password)).ErrorCode);
        // The 500 won above would put the deleted player on the board. A new player must see an
        // empty one.
        Assert.Empty(accounts.Do(accounts.NewPlayer(), Events.Boards())["allData_0_0"]!["first"]!.AsArray());
    }

    /// <summary>The test runs the README's SQL statements for forgotten passwords.</summary>
    [Fact]
    public void Who_has_forgotten_the_password_gets_a_new_one_and_the_account_on_a_new_machine()
    {
        var machine = new DeviceAuthentication { DeviceId = Guid.NewGuid().ToString() };
        // The new machine has already been given a guest account by its first sign-in, which is
        // why the owner has to move the device and not add it.
        var (player, guest) = (accounts.NewPlayer(), accounts.SignIn(machine).UserId);
        accounts.SignIn(new Registration("ann", Password, "Ann"), player);
        using (var transaction = accounts.Get<Database>().Begin("owner"))
        {
            // This frees the name, so that it can be registered again with a new password.
            transaction.Run("UPDATE accounts SET user_name = NULL, password_hash = NULL WHERE user_name = 'ann'");
            transaction.Run("UPDATE devices SET account_id = @player WHERE account_id = @guest", new { player, guest });
            transaction.Commit();
        }

        Assert.Equal(player, accounts.SignIn(machine).UserId);
        // The player's own account takes the freed name, and the new password is set without the
        // old one being asked for.
        Assert.Equal(player, accounts.SignIn(new Registration("ann", "a new one", "Ann"), player).UserId);
        Assert.Equal(player, accounts.SignIn(new Authentication("ann", "a new one")).UserId);
        Assert.Equal(AccountErrors.Credentials, accounts.SignIn(new Authentication("ann", Password)).ErrorCode);
    }

    [Fact]
    public void Nobody_makes_accounts_without_end()
    {
        AccountReply reply;
        var made = 0;
        // The address stays the same while each device is new, so only the limit per address can
        // stop the loop. The counter rises only on success: 200 accounts are made and request 201
        // gets Busy. The bound of 1000 ends the test if there is no limit.
        do reply = accounts.SignIn(new DeviceAuthentication { DeviceId = Guid.NewGuid().ToString() }, from: "10.0.0.9");
        while (!reply.HasErrors && ++made < 1000);
        Assert.Equal((200, AccountErrors.Busy), (made, reply.ErrorCode));
        // Another address can still make accounts, so the limit does not lock out everybody.
        Assert.False(accounts.SignIn(new DeviceAuthentication { DeviceId = Guid.NewGuid().ToString() }, from: "10.0.0.8").HasErrors);
    }

    [Fact]
    public void Registering_names_the_account_that_is_played_and_keeps_what_it_owns()
    {
        var player = accounts.NewPlayer();
        accounts.Do(player, Events.Chips(77));
        var chips = accounts.Chips(player);

        Assert.Equal(player, accounts.SignIn(new Registration("ann", "provisional", "Ann"), player).UserId);
        // The game registers with a provisional password and then replaces it with the one the
        // player has chosen. Afterwards only the second one may open the account.
        accounts.Do(player, new NamedEvent("player_password_change").Set("OLD_PASS", "provisional").Set("NEW_PASS", Password));

        Assert.Equal(player, accounts.SignIn(new Authentication("ann", Password)).UserId);
        Assert.Equal(chips, accounts.Chips(player));
        Assert.Equal(AccountErrors.Credentials, accounts.SignIn(new Authentication("ann", "provisional")).ErrorCode);
        Assert.Equal(AccountErrors.Credentials, accounts.SignIn(new Authentication("nobody", Password)).ErrorCode);
    }

    [Fact]
    public void A_user_name_belongs_to_one_player()
    {
        var (ann, bob) = (accounts.NewPlayer(), accounts.NewPlayer());
        accounts.SignIn(new Registration("ann", Password, "Ann"), ann);
        // The name is refused both to a player with an account and, in the next line, to somebody
        // without one.
        Assert.Equal(AccountErrors.Taken, accounts.SignIn(new Registration("ann", "other", "Bob"), bob).ErrorCode);
        Assert.Equal(AccountErrors.Taken, accounts.SignIn(new Registration("ann", "other", "Bob")).ErrorCode);

        // The player may register again, as the first answer may have been lost. But this must not change the password.
        Assert.Equal(ann, accounts.SignIn(new Registration("ann", Password, "Ann"), ann).UserId);
        Assert.Equal(AccountErrors.Taken, accounts.SignIn(new Registration("ann", "other", "Ann"), ann).ErrorCode);
        Assert.Equal(ann, accounts.SignIn(new Authentication("ann", Password)).UserId);

        // With another password, it may be another person, who gets a new account.
        Assert.NotEqual(ann, accounts.SignIn(new Registration("carl", "other", "Carl"), ann).UserId);
    }

    /// <summary>The player corrects a typing error in the name. The password is still the game's provisional one.</summary>
    [Fact]
    public void An_account_gets_another_name_with_its_own_password()
    {
        var (jo, bob) = (accounts.NewPlayer(), accounts.NewPlayer());
        accounts.SignIn(new Registration("jo of the wets", "provisional", "Jo"), jo);
        accounts.SignIn(new Registration("bob", Password, "Bob"), bob);
        // The right password of one's own account does not help if the new name belongs to
        // somebody else.
        Assert.Equal(AccountErrors.Taken, accounts.SignIn(new Registration("bob", "provisional", "Jo"), jo).ErrorCode);
        // The second round repeats a renaming that is already done, as a game does when the answer
        // was lost. It must return the same account and not fail with Taken.
        for (var i = 0; i < 2; i++) Assert.Equal(jo, accounts.SignIn(new Registration("jo of the west", "provisional", "Jo"), jo).UserId);

        Assert.Equal("jo of the west", accounts.Ask(jo, new AccountDetails()).UserName);
        Assert.Equal(jo, accounts.SignIn(new Authentication("jo of the west", "provisional")).UserId);
        Assert.Equal(AccountErrors.Credentials, accounts.SignIn(new Authentication("jo of the wets", "provisional")).ErrorCode);
    }

    /// <summary>A line break in a name could fake a player in the list that the service's owner reads.</summary>
    [Fact]
    public void A_name_is_one_line_in_whatever_letters()
    {
        var player = accounts.NewPlayer();
        // A line break, an escape sequence for terminals and the control character U+0085. Each
        // must be refused as a user name, as a display name at registration and as a later display
        // name.
        foreach (var name in (string[])["Joker|\nid|Joker", "\u001b[2J", "a\u0085b"])
        {
            foreach (var request in (SignInRequest[])[new Registration(name, Password, "Jo"), new Registration("jo", Password, name)])
                Assert.Equal(AccountErrors.Unknown, accounts.SignIn(request, player).ErrorCode);
            Assert.Equal(AccountErrors.Unknown, accounts.Ask(player, new ChangeUserDetails { DisplayName = name }).ErrorCode);
        }

        // A Vietnamese letter, a Persian name that ends with a zero-width non-joiner, and an emoji
        // built with a zero-width joiner. A rule that refused all invisible characters would
        // wrongly reject the last two.
        foreach (var name in (string[])["Nguy\u1EC5n", "\u0645\u0631\u06CC\u0645\u200C", "\U0001F469\u200D\U0001F680"])
        {
            // The password stays the same, so each round renames the same account and does not
            // make a new one.
            Assert.Equal(player, accounts.SignIn(new Registration(name, Password, "Jo"), player).UserId);
            accounts.Do(player, new ChangeUserDetails { DisplayName = name });
            Assert.Equal(name, accounts.Ask(player, new AccountDetails()).DisplayName);
        }
    }

    /// <summary>Keyboards write a letter with two accents as one, two or three characters.</summary>
    [Fact]
    public void An_account_opens_from_each_keyboard()
    {
        // The same word three times: the letter is one character, then a base with one accent plus
        // a second accent, then a bare "e" with two accents.
        string[] keyboards = ["Vi\u1EC7t", "Vi\u00EA\u0323t", "Vie\u0323\u0302t"];
        // The middle spelling is registered as both name and password, so the sign-ins below need
        // normalisation of both, in either direction.
        var player = accounts.SignIn(new Registration(keyboards[1], keyboards[1], "Jo")).UserId;
        foreach (var typed in keyboards)
        {
            Assert.Equal(player, accounts.SignIn(new Authentication(typed, typed)).UserId);
            Assert.Equal(AccountErrors.Taken, accounts.SignIn(new Registration(typed, "other", "Jo")).ErrorCode);
        }
    }

    /// <summary>Earlier versions stored names and passwords without Unicode normalisation. These must still work.</summary>
    [Fact]
    public void Whoever_has_a_name_and_a_password_from_another_keyboard_keeps_them()
    {
        const string typed = "Vi\u00EA\u0323t";
        var (old, fresh) = (accounts.NewPlayer(), accounts.NewPlayer());
        var salt = new byte[16];
        var key = Rfc2898DeriveBytes.Pbkdf2(typed, salt, 1, HashAlgorithmName.SHA512, 32);
        using (var transaction = accounts.Get<Database>().Begin("test"))
        {
            // The stored form is the number of iterations, the salt and the key, joined by dots.
            // It has to match the Pbkdf2 call above, here with 1 iteration.
            var hash = $"1.{Convert.ToBase64String(salt)}.{Convert.ToBase64String(key)}";
            // Written past the registration, which would normalise the name.
            transaction.Run("UPDATE accounts SET user_name = @typed, password_hash = @hash WHERE id = @old", new { typed, hash, old });
            transaction.Commit();
        }

        // The normalised spelling differs from the stored one, so it counts as free and goes to
        // another player. Now two accounts have names that look the same.
        Assert.Equal(fresh, accounts.SignIn(new Registration(typed.Normalize(), Password, "Jo"), fresh).UserId);
        // The exact spelling has to be tried too. If only the normalised one were looked up, this
        // would reach the other account and fail on its password.
        Assert.Equal(old, accounts.SignIn(new Authentication(typed, typed)).UserId);
        Assert.Equal(fresh, accounts.SignIn(new Authentication(typed.Normalize(), Password)).UserId);
    }

    /// <summary>Only a registration with the right password renames the account. To prevent guessing, the number of tries is limited.</summary>
    [Fact]
    public void Registering_tells_no_more_about_a_password_than_signing_in()
    {
        var ann = accounts.NewPlayer();
        accounts.SignIn(new Registration("ann", Password, "Ann"), ann);
        // A wrong password does not give an error but a new account, so each guess needs a new
        // name. The guesses still count against Ann's account.
        for (var i = 0; i < 10; i++) Assert.NotEqual(ann, accounts.SignIn(new Registration($"thief {i}", $"guess {i}", ""), ann).UserId);
        // After ten guesses even the right password gets Guesses, whether the name is Ann's own or
        // a new one. So the reply no longer tells whether a password was right.
        foreach (var name in new[] { "ann", "thief" })
            Assert.Equal(AccountErrors.Guesses, accounts.SignIn(new Registration(name, Password, ""), ann).ErrorCode);
    }

    /// <summary>Even after many wrong log-ins, a player with the right password can rename the account. Others get a new account.</summary>
    [Fact]
    public void A_name_can_be_chosen_after_many_wrong_passwords()
    {
        var home = new DeviceAuthentication { DeviceId = "at home, where the account is known" };
        var ann = accounts.SignIn(home).UserId;
        accounts.SignIn(new Registration("ann", Password, "Ann") { DeviceId = home.DeviceId }, ann);
        // Eleven wrong log-ins are one more than the ten that are allowed before Guesses, so the
        // limit would be reached if it applied here.
        for (var i = 0; i < 11; i++) accounts.SignIn(new Authentication("ann", "guess" + i) { DeviceId = home.DeviceId }, ann);
        Assert.True(IsNew(Choose("another ann", "made up")));
        // The right password still renames the account, and the reply has the same id.
        Assert.Equal(ann, Choose("anna", Password).UserId);

        // Sends the device id that Ann's account knows, along with the account being played, as
        // her own game would.
        AccountReply Choose(string name, string password) => accounts.SignIn(new Registration(name, password, "") { DeviceId = home.DeviceId }, ann);
    }

    [Fact]
    public void A_wrong_old_password_changes_nothing()
    {
        var player = accounts.NewPlayer();
        var change = new NamedEvent("player_password_change").Set("OLD_PASS", "guess").Set("NEW_PASS", "mine now");
        // An account without a password has nothing to change, so this is State and not
        // Credentials.
        Assert.Equal(AccountErrors.State, accounts.Ask(player, change).ErrorCode);
        accounts.SignIn(new Registration("ann", Password, "Ann"), player);
        change = new NamedEvent("player_password_change").Set("OLD_PASS", "guess").Set("NEW_PASS", "mine now");
        Assert.Equal(AccountErrors.Credentials, accounts.Ask(player, change).ErrorCode);
        Assert.False(accounts.SignIn(new Authentication("ann", Password)).HasErrors);

        // This event is sent twice. The second time OLD_PASS is out of date, but the repeat must
        // succeed, or the player would be told that the change had failed.
        change = new NamedEvent("player_password_change").Set("OLD_PASS", Password).Set("NEW_PASS", "mine now");
        Assert.False(accounts.Ask(player, change).HasErrors);
        // The answer was lost, so the game sends the request again.
        Assert.False(accounts.Ask(player, change).HasErrors);
        Assert.False(accounts.SignIn(new Authentication("ann", "mine now")).HasErrors);
    }

    [Fact]
    public void Guessing_is_stopped_for_a_while_and_keeps_nobody_out_but_those_who_guess()
    {
        const string thief = "203.0.113.7";
        // Both accounts learn the device "at home", which is used below to tell the owner from the
        // thief.
        foreach (var name in new[] { "ann", "bob" }) accounts.SignIn(new Registration(name, Password, name) { DeviceId = "at home" });
        for (var i = 0; i < 10; i++)
            Assert.Equal(AccountErrors.Credentials, accounts.SignIn(new Authentication("ann", "guess" + i), from: thief).ErrorCode);
        // Try 11 is refused although the password is right. Otherwise the thief could go on
        // guessing.
        Assert.Equal(AccountErrors.Guesses, accounts.SignIn(new Authentication("ann", Password), from: thief).ErrorCode);

        // The block covers only this name from this address on an unknown device. Each of the
        // three sign-ins differs in one point: the address, the device or the name.
        Assert.False(accounts.SignIn(new Authentication("ann", Password), from: "198.51.100.1").HasErrors);
        Assert.False(accounts.SignIn(new Authentication("ann", Password) { DeviceId = "at home" }, from: thief).HasErrors);
        Assert.False(accounts.SignIn(new Authentication("bob", Password), from: thief).HasErrors);
        accounts.Clock.Now += TimeSpan.FromMinutes(5);
        // Twenty right passwords in a row are more than the ten wrong ones allowed, which shows
        // that successful sign-ins are not counted as guesses.
        for (var i = 0; i < 20; i++) Assert.False(accounts.SignIn(new Authentication("ann", Password), from: thief).HasErrors);
    }

    [Fact]
    public void A_session_ends_when_nobody_has_come_for_two_months()
    {
        var signedIn = accounts.SignIn(new DeviceAuthentication { DeviceId = Guid.NewGuid().ToString() });
        var sessions = accounts.Get<Sessions>();
        Assert.Equal(signedIn.UserId, sessions.Find(signedIn.AuthToken)?.AccountId);
        Assert.Null(sessions.Find(signedIn.AuthToken + "x"));
        // One day more than two months of 30 days. Nobody uses the session in between, so it has
        // ended.
        accounts.Clock.Now += TimeSpan.FromDays(61);
        Assert.Null(sessions.Find(signedIn.AuthToken));
    }

    /// <summary>A player who signs in again and again must not fill the database.</summary>
    [Fact]
    public void An_account_has_a_hundred_sessions_and_what_their_machines_were_told()
    {
        var player = accounts.SignIn(new DeviceAuthentication { DeviceId = Guid.NewGuid().ToString() });
        accounts.SignIn(new Registration("ann", Password, "Ann"), player.UserId);
        var sessions = accounts.Get<Sessions>();
        var tokens = new List<string>();
        for (var i = 0; i < 150; i++)
        {
            // Gives each session a time of its own, so that it is clear which ones are the oldest.
            accounts.Clock.Now += TimeSpan.FromSeconds(1);
            tokens.Add(accounts.SignIn(new Authentication("ann", Password) { DeviceId = $"machine {i}" }).AuthToken);
            // Answering through the session makes the service store a last answer for that
            // machine, which is counted at the end.
            accounts.Get<AccountRules>().Answer(player.UserId, Events.Chips(1), sessions.Find(tokens[i]));
        }

        // Of 150 sessions the newest 100 are left, so tokens 0 to 49 have ended and 50 to 149
        // still work.
        Assert.Equal(tokens[50..], tokens.Where(token => sessions.Find(token) is not null));
        // The rooms look for ended sessions here, and disconnect their players.
        Assert.Contains(Secret.Hash(tokens[49]), sessions.EndedLately());
        using var storage = accounts.Get<Database>().Look();
        // The stored answers go with their sessions: 100 machines are left, not 150.
        Assert.Equal(100, storage.First<int>("SELECT COUNT(*) FROM last_answers WHERE device <> ''"));
    }

    [Fact]
    public void Whoever_started_often_while_the_clock_was_ahead_can_play_on_two_machines()
    {
        var device = new DeviceAuthentication { DeviceId = Guid.NewGuid().ToString() };
        // Fills the account up to its limit of a hundred sessions, so that each further sign-in
        // has to push one out.
        for (var i = 0; i < 100; i++) accounts.SignIn(device);
        // Now new sessions look a year older than the hundred before. If only the time decided,
        // each new one would be dropped as the oldest.
        accounts.Clock.Now -= TimeSpan.FromDays(365);
        var sessions = accounts.Get<Sessions>();
        // Two sign-ins are needed, as the second must not push out the first.
        string[] tokens = [accounts.SignIn(device).AuthToken, accounts.SignIn(device).AuthToken];
        Assert.All(tokens, token => Assert.NotNull(sessions.Find(token)));
    }

    [Fact]
    public void Only_a_log_in_that_the_social_network_confirms_is_linked()
    {
        var (ann, bob) = (accounts.NewPlayer(), accounts.NewPlayer());
        Assert.Equal(AccountErrors.Credentials, accounts.Ask(ann, new SocialConnect("made up")).ErrorCode);
        Assert.Equal(ann, accounts.Ask(ann, new SocialConnect(OneFriend.Token)).UserId);
        // The log-in already belongs to Ann, so Bob can't link it to his account as well.
        Assert.Equal(AccountErrors.Taken, accounts.Ask(bob, new SocialConnect(OneFriend.Token)).ErrorCode);
    }

    /// <summary>
    /// Sets the standing as the owner would, and lets OwnersOrders take one step. The transaction
    /// is committed and closed before, so that the step sees the change.
    /// </summary>
    private void Order(string player, string standing)
    {
        using (var transaction = accounts.Get<Database>().Begin("test"))
        {
            transaction.Run("UPDATE accounts SET standing = @standing WHERE id = @player", new { standing, player });
            transaction.Commit();
        }

        accounts.Get<OwnersOrders>().Step(accounts.Clock.Now);
    }

    /// <summary>Returns the tables with data of the player. Receipts are left out, as they stay after a deletion.</summary>
    private List<string> TablesThatKnow(string player)
    {
        var database = accounts.Get<Database>();
        using var view = database.Look();
        // The tables are read from the schema, so a new table with an account_id column is checked
        // without a change here. The two queries are for the two kinds of database.
        var tables = view.Rows<string>(database.IsShared
            ? "SELECT table_name FROM information_schema.columns WHERE column_name = 'account_id' AND table_name <> 'receipts'"
            : "SELECT name FROM sqlite_master WHERE type = 'table' AND sql LIKE '%account_id %' AND name <> 'receipts'");
        // If the query found no tables, the result would be empty and a deletion would seem
        // complete.
        Assert.NotEmpty(tables);
        return tables.FindAll(table => view.First<long>($"SELECT COUNT(*) FROM {table} WHERE account_id = @player", new { player }) > 0);
    }

    /// <summary>
    /// Works only for replies that have "newPlayer" in their data. Without it, the test ends with
    /// an exception.
    /// </summary>
    private static bool IsNew(AccountReply reply) => reply.Data["newPlayer"]!.GetValue<bool>();

    private sealed class OneFriend : ISocialNetwork
    {
        public const string Token = "token of a friend";

        public string? Find(string accessToken) => accessToken == Token ? "friend" : null;
    }
}

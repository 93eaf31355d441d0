/*
 * Tests the service that runs inside a game's own process. The first EmbeddedService started on a
 * folder owns the service, and later ones on the same folder join it and can take over when the
 * owner closes. Most tests therefore start one or two services on the shared folder, sign games in
 * through their Lines, and then close, stall or damage something. Others check that the web server
 * starts only when a page needs it, and that faults reach the log or the caller. Games are told
 * apart by their subfolder name.
 */
using System.Net;
using System.Net.Sockets;
using Faceoff.Online.Content;
using Faceoff.Online.Hosting;
using Faceoff.Online.Protocol;
using Faceoff.Online.Protocol.Accounts;
using Faceoff.Online.Protocol.Rooms;
using Faceoff.Online.Storage;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;
using Microsoft.Extensions.Hosting.Internal;
using Microsoft.Extensions.Logging;

namespace Faceoff.Online.Tests.Accounts;

public sealed class EmbeddedServiceTests : IDisposable
{
    private readonly TestFolder folder = new(isOfGame: true);

    public void Dispose() => folder.Dispose();

    [Fact]
    public async Task A_second_game_joins_the_first_one_s_service_and_carries_it_on()
    {
        await using var first = await EmbeddedService.Start(folder.Settings);
        await using var second = await EmbeddedService.Start(folder.Settings);
        // The order of the two starts decides this: whoever comes first owns the service, and the
        // second uses its address and secrets.
        Assert.Equal((true, false), (first.IsOwner, second.IsOwner));
        Assert.Equal(first.Address, second.Address);
        Assert.Equal(first.Secrets, second.Secrets);

        using var game = new TestGame(second.Address, Path.Combine(folder.Path, "second"));
        await game.Ask(new DeviceAuthentication());
        var chips = await game.Chips();
        // The game still talks to the same address after the owner has closed, so the second
        // service has to take over there with the accounts intact. The first is disposed a second
        // time at the end of the method, which must do no harm.
        await first.DisposeAsync();
        Assert.False((await game.Ask(Events.Chips(5))).HasErrors);
        Assert.Equal(chips + 5, await game.Chips());
        Assert.True(second.IsOwner);
    }

    /// <summary>A game stands still while its machine sleeps, for example.</summary>
    [Fact]
    public async Task A_game_that_stands_still_loses_its_place_only_to_guests()
    {
        using var members = new TestMembers();
        await using var service = await EmbeddedService.Start(folder.Settings);
        using var ann = await SignIn(service, "ann");
        using var host = new RoomClient(service.Lines.Rooms, TimeProvider.System) { SessionToken = ann.Client.SessionToken, BackgroundTimeout = TimeSpan.FromSeconds(1) };
        host.Connect("128");
        await Patience.Until(() => host.IsConnected, host.Dispatch);
        host.CreateRoom(new RoomOptions(4, TimeSpan.Zero, new Dictionary<string, object?>()));
        await Patience.Until(() => host.IsInRoom, host.Dispatch);
        // Nobody calls Dispatch for three seconds, which is longer than the BackgroundTimeout of
        // one second. While the host is alone, this must not cost it the room.
        await Task.Delay(TimeSpan.FromSeconds(3), TestContext.Current.CancellationToken);
        host.Dispatch();
        Assert.True(host.IsInRoom);

        await using var joined = await EmbeddedService.Start(folder.Settings);
        using var bob = await SignIn(joined, "bob");
        var guest = await members.Connect(joined.Lines.Rooms, bob.Client.SessionToken);
        await members.Join(guest, host);
        // This method no longer dispatches the host, so it stands still again. Now somebody else
        // is in the room, and the guest takes over as master.
        await members.Until(() => guest.IsMasterClient);
    }

    [Fact]
    public async Task Two_games_meet_at_the_first_one_s_table_until_one_s_session_ends()
    {
        using var members = new TestMembers();
        await using var service = await EmbeddedService.Start(folder.Settings);
        using var ann = await SignIn(service, "ann");
        // Gives the account a name and a password, with which Bob's game signs in to it further
        // down.
        await ann.Ask(new Registration("ann", "secret word", "Ann"));
        var host = await members.Connect(service.Lines.Rooms, ann.Client.SessionToken);
        await members.Open(host);

        await using var joined = await EmbeddedService.Start(folder.Settings);
        using var bob = await SignIn(joined, "bob");
        var guest = await members.Connect(joined.Lines.Rooms, bob.Client.SessionToken);
        await members.Join(guest, host);
        var heard = new List<(RoomClient, object?)>();
        foreach (var member in new[] { host, guest }) member.EventReceived += (_, content, _) => heard.Add((member, content));
        for (var i = 0; i < 50; i++)
        {
            host.RaiseEvent(8, i);
            guest.RaiseEvent(8, i);
        }

        // Both raise 50 events, and 100 are heard in all, so an event reaches only the other
        // member. The check below also wants 0 to 49 in order for each of them, without gaps or
        // repeats.
        await members.Until(() => heard.Count == 100);
        foreach (var member in new[] { host, guest })
            Assert.Equal(Enumerable.Range(0, 50), heard.Where(word => word.Item1 == member).Select(static word => (int)word.Item2!));

        await bob.Ask(new Authentication("ann", "secret word"));
        // The password is changed from Bob's game, which ends the session in Ann's game. Her room
        // connection closes with it, and the guest becomes master.
        await bob.Ask(new NamedEvent("player_password_change").Set("OLD_PASS", "secret word").Set("NEW_PASS", "next secret"));
        await members.Until(() => !host.IsConnected && guest.IsMasterClient);
        // Bob's game is now signed in to Ann's account, so these are Ann's chips.
        var chips = await bob.Chips();
        // Sent with a session that is already over, and not awaited, as Ann has to sign in again
        // first. The request must survive that: the 7 chips are there once she is back.
        ann.Client.Send(Events.Chips(7));
        await ann.Until(() => ann.Client.SessionToken == "");
        await ann.Ask(new Authentication("ann", "next secret"));
        Assert.Equal(chips + 7, await ann.Chips());
    }

    [Fact]
    public async Task When_the_game_with_the_service_is_closed_only_the_others_have_their_bets_back()
    {
        using var members = new TestMembers();
        await using var first = await EmbeddedService.Start(folder.Settings);
        await using var second = await EmbeddedService.Start(folder.Settings);
        using var owner = await SignIn(first, "owner");
        using var guest = await SignIn(second, "guest");
        var host = await members.Connect(first.Lines.Rooms, owner.Client.SessionToken);
        await members.Open(host);
        await members.Join(await members.Connect(second.Lines.Rooms, guest.Client.SessionToken), host);
        // Two players are in the room, but just one row is expected in seats. Without the wait,
        // the first service could close before that row is written. The file is opened separately
        // here and closed again before the service goes down.
        using (var accounts = Database.OpenFile(Path.Combine(folder.Path, "accounts.db")))
        using (var view = accounts.Glance())
            await members.Until(() => view.First<int>("SELECT COUNT(*) FROM seats") == 1);

        // Read while the service still runs, as the room is asked about after its host is gone.
        var room = host.Room!.Name;
        await first.DisposeAsync();
        Assert.Equal("", (await guest.Ask(Events.Stake(room, 300))).ErrorCode);
        // The same subfolder as before, but through the second service. The stake that the guest
        // may still place in this room is refused to the former owner with a state error.
        using var ownerAgain = await SignIn(second, "owner");
        Assert.Equal(AccountErrors.State, (await ownerAgain.Ask(Events.Stake(room, 300))).ErrorCode);
    }

    [Fact]
    public async Task The_web_server_comes_with_the_first_who_knocks()
    {
        // The adjust callback runs when the web server is put together, so this stays null as long
        // as no web server has been needed.
        IServiceCollection? web = null;
        await using var service = await EmbeddedService.Start(folder.Settings, adjust: services => web = services);
        using var game = await SignIn(service, "game");
        foreach (var page in new[] { WebPages.Ping, WebPages.AllowedVersions }) Assert.NotEmpty(await service.Lines.Pages.Get(page, TestContext.Current.CancellationToken));
        Assert.NotEmpty(await service.Lines.Store.Products());
        Assert.Null(web);

        // Browsers get pages over the network. The game itself does so only for rarely used pages.
        var network = new HttpServicePages(service.Address);
        // The query is lazy: nothing is asked until Task.WhenAll runs through it. Then all three
        // requests start together, so the web server has to come up properly under several first
        // callers at once.
        var asked = new[] { (network, WebPages.Terms), (network, WebPages.Contact), (service.Lines.Pages, WebPages.NewPassword) }
            .Select(static ask => ask.Item1.Get(ask.Item2, TestContext.Current.CancellationToken));
        foreach (var page in await Task.WhenAll(asked)) Assert.Contains("<html", page, StringComparison.Ordinal);
        // Only the game handles signals to the process, not the web server.
        Assert.NotEqual(typeof(ConsoleLifetime), web!.Last(static part => part.ServiceType == typeof(IHostLifetime)).ImplementationType);
    }

    [Fact]
    public async Task A_web_server_that_fails_is_reported_and_leaves_the_game_alone()
    {
        using var log = new TestLog();
        using var loggers = new LoggerFactory([log]);
        // The exception is thrown while the web server is being set up, so the service itself
        // starts normally and the fault shows only at the first page.
        await using var service = await EmbeddedService.Start(folder.Settings, loggers, _ => throw new InvalidOperationException("broken"));
        await Assert.ThrowsAsync<HttpRequestException>(() => new HttpServicePages(service.Address).Get(WebPages.Terms, TestContext.Current.CancellationToken));
        // Waits instead of checking once, as the report may reach the log after the caller has
        // seen its failure.
        await Patience.Until(() => log.Text.Contains("broken", StringComparison.Ordinal));
        using var game = await SignIn(service, "game");
        Assert.False((await game.Ask(Events.Chips(5))).HasErrors);
    }

    /// <summary>The game only repeats its request, so nobody would notice the fault without the log.</summary>
    [Fact]
    public async Task A_storage_that_fails_is_reported_also_without_the_web()
    {
        using var log = new TestLog();
        using var loggers = new LoggerFactory([log]);
        await using var service = await EmbeddedService.Start(folder.Settings, loggers);
        using var game = await SignIn(service, "game");
        using (var database = Database.OpenFile(Path.Combine(folder.Path, "accounts.db")))
        using (var transaction = database.Begin("test"))
        {
            // Takes away a table under the running service, through a separate connection. The
            // change has to be committed before the service's own connections can meet it.
            transaction.Run("ALTER TABLE goods RENAME TO stolen");
            transaction.Commit();
        }

        // Not awaited, because no successful answer will come: the game goes on repeating the
        // request. Only the log tells when the test is done.
        game.Client.Send(new AccountDetails());
        await game.Until(() => log.Text.Contains("The storage fails", StringComparison.Ordinal));
    }

    [Fact]
    public async Task A_service_that_hangs_up_at_once_is_a_failed_request_like_any_other()
    {
        // Port 0 lets the system choose a free port, which is known only after Start.
        using var door = new TcpListener(IPAddress.Loopback, 0);
        door.Start();
        var pages = new HttpServicePages(new($"http://{door.LocalEndpoint}"));
        // The reset can hit the request at different moments, while it is being sent or while the
        // answer is awaited. Many rounds make it likely that several of these cases occur, and
        // each must end in the same exception.
        for (var call = 0; call < 300; call++)
        {
            var page = pages.Get(WebPages.Ping, TestContext.Current.CancellationToken);
            // Lingering for zero seconds makes the close at the end of this statement reset the
            // connection instead of ending it in order.
            using (var caller = await door.AcceptSocketAsync(TestContext.Current.CancellationToken)) caller.LingerState = new(enable: true, seconds: 0);
            await Assert.ThrowsAsync<HttpRequestException>(() => page);
        }
    }

    [Fact]
    public async Task A_game_alone_does_without_the_web()
    {
        using var game = new TestProcess("Faceoff.Online.Player.dll", folder.Path, Path.Combine(folder.Path, "game"));
        game.Write("room");
        // The process answers with the names of its loaded assemblies, separated by spaces. That
        // the service's own assembly is among them shows that the list is real, as otherwise the
        // absence of the web libraries would prove nothing.
        var loaded = (await game.Read()).Split(' ');
        Assert.Contains("Faceoff.Online", loaded);
        Assert.DoesNotContain(loaded, static name => name.StartsWith("Microsoft.AspNetCore", StringComparison.Ordinal));
    }

    [Fact]
    public async Task A_service_that_could_not_start_is_not_in_the_way_of_the_next_attempt()
    {
        // The next start reads folder.Settings again and succeeds only if this change does not
        // reach it, so the property must not hand out one shared object.
        var broken = folder.Settings;
        broken.ContentFolder = folder.Path;
        await Assert.ThrowsAsync<ContentException>(() => EmbeddedService.Start(broken));
        await using var next = await EmbeddedService.Start(folder.Settings);
        Assert.True(next.IsOwner);
    }

    /// <summary>
    /// An accounts file that cannot be read stops the start, even an empty one, which must not pass
    /// for a new database. The secrets and the store key are replaced instead.
    /// </summary>
    [Theory]
    [InlineData("accounts.db", 5000, false)]
    [InlineData("accounts.db", 0, false)]
    [InlineData("secrets.json", 5000, true)]
    [InlineData("store.key", 5000, true)]
    public async Task A_damaged_file_is_named_or_made_anew(string name, int length, bool canBeMadeAnew)
    {
        var file = Path.Combine(folder.Path, name);
        // The bytes are multiples of 7 that wrap at 256, so number 36 gives 252 and number 37
        // gives 3. A length of 0 writes an empty file.
        await File.WriteAllBytesAsync(file, [.. Enumerable.Range(0, length).Select(static number => (byte)(number * 7))], TestContext.Current.CancellationToken);
        if (!canBeMadeAnew)
        {
            Assert.Equal(file, (await Assert.ThrowsAsync<FileLoadException>(() => EmbeddedService.Start(folder.Settings))).FileName);
            return;
        }

        await using var service = await EmbeddedService.Start(folder.Settings);
        // A sale must work with the files made anew, while the damaged one is kept beside them
        // under another name.
        Assert.NotNull(await service.Lines.Store.Sell("gold_vip", Guid.NewGuid()));
        Assert.True(File.Exists(file + ".damaged"));
    }

    /// <summary>
    /// Signs in a game that keeps its files in the subfolder of this name. Different names keep
    /// games apart, and a repeated name uses the same files again.
    /// </summary>
    private async Task<TestGame> SignIn(EmbeddedService service, string name)
    {
        var game = new TestGame(service.Lines, Path.Combine(folder.Path, name));
        await game.Ask(new DeviceAuthentication());
        return game;
    }
}

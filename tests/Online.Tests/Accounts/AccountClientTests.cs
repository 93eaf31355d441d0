/*
 * Runs the real account service on a local port and tests how the client behaves when the service
 * stops, stalls, fails or changes accounts. Before each test StartService builds the service on
 * the test's folder, and a test may stop and start it again on the same data and port. TestGame
 * objects play the games; those that share GameFolder share stored requests and installation, as
 * later runs of one game would. The clock, the log, the permits and the count of arrived calls
 * connect the tests with the inside of the service.
 */
using Faceoff.Online.Economy;
using Faceoff.Online.Hosting;
using Faceoff.Online.Protocol.Accounts;
using Faceoff.Online.Storage;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.SignalR;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Logging;
using Microsoft.Extensions.Time.Testing;

namespace Faceoff.Online.Tests.Accounts;

public sealed class AccountClientTests : IAsyncLifetime
{
    private readonly TestFolder folder = new();
    private readonly SetClock clock = new();
    private readonly TestLog log = new();
    private WebApplication service = null!;
    /// <summary>
    /// Port 0 lets the system choose a free port. StartService then stores the real address, so a
    /// restarted service is found at the same place.
    /// </summary>
    private Uri address = new("http://127.0.0.1:0");
    /// <summary>
    /// Null lets calls pass at once. A test sets a semaphore after signing in, as the sign-in would
    /// otherwise wait for a permit too.
    /// </summary>
    private SemaphoreSlim? permits;
    private int arrived;

    private string GameFolder => Path.Combine(folder.Path, "game");

    public async ValueTask InitializeAsync() => await StartService();

    public async ValueTask DisposeAsync()
    {
        // The service works on files in the folder, so it has to end before the folder is deleted.
        await StopService();
        folder.Dispose();
    }

    [Fact]
    public async Task The_session_goes_on_after_the_service_was_away()
    {
        using var game = new TestGame(address, GameFolder, log);
        var player = (await game.Ask(new DeviceAuthentication())).UserId;
        var chips = await game.Chips();

        await StopService();
        // Waits until the client has noticed the loss, so the chips are sent while it knows of no
        // service.
        await game.Until(() => !game.Availability[^1]);
        game.Client.Send(Events.Chips(40));
        await StartService();

        Assert.Equal(chips + 40, await game.Chips());
        Assert.Equal(player, (await game.Ask(new AccountDetails())).UserId);
        // On a busy machine, the connection may break again. So check only the first three changes.
        Assert.Equal([true, false, true], game.Availability.Take(3));
    }

    [Fact]
    public async Task Nothing_waits_for_a_bet_while_it_isn_t_known_what_became_of_its_table()
    {
        using var game = new TestGame(address, GameFolder, log);
        var player = (await game.Ask(new DeviceAuthentication())).UserId;
        var chips = await game.Chips();
        // A seat under the name of the running house stands for a table whose outcome is still
        // open.
        Book("INSERT INTO seats (account_id, room, house, taken_at) VALUES (@player, 'room', @house, 0)");
        AccountReply? stake = null;
        game.Client.Send(Events.Stake("room", 300), reply => stake = reply);
        // The balance is answered although it was asked for after the stake. So the stake is held
        // back without blocking the requests behind it.
        Assert.Equal((chips, null), (await game.Chips(), stake));
        // Without a house the seat no longer holds up the stake, which is then answered and moves
        // the 300 chips.
        Book("UPDATE seats SET house = '' WHERE account_id = @player AND house = @house");
        await game.Until(() => stake is not null);
        Assert.Equal(chips + 300, await game.Chips());

        void Book(string sql)
        {
            using var transaction = service.Services.GetRequiredService<Database>().Begin("seats");
            transaction.Run(sql, new { player, house = service.Services.GetRequiredService<House>().Name });
            transaction.Commit();
        }
    }

    [Fact]
    public async Task A_request_for_which_the_disk_has_no_room_is_asked_until_it_is_answered()
    {
        using var game = new TestGame(address, GameFolder, log);
        await game.Ask(new DeviceAuthentication());
        var chips = await game.Chips();

        await StopService();
        // With its folder gone, the client can't write the request down. It must keep it in memory
        // and still send it after the restart.
        Directory.Delete(GameFolder, recursive: true);
        game.Client.Send(Events.Chips(40));
        await StartService();
        Assert.Equal(chips + 40, await game.Chips());
        Assert.Contains("can't be stored", log.Text, StringComparison.Ordinal);
    }

    [Fact]
    public async Task A_new_password_shuts_out_all_who_came_in_with_the_old_one_and_loses_none_of_their_requests()
    {
        using var game = new TestGame(address, GameFolder, log);
        await game.Ask(new Registration("ann", "secret word", "Ann"));
        using var other = new TestGame(address, Path.Combine(folder.Path, "other"), log);
        await other.Ask(new Authentication("ann", "secret word"));
        var chips = await other.Chips();

        Assert.False((await game.Ask(new NamedEvent("player_password_change").Set("OLD_PASS", "secret word").Set("NEW_PASS", "next secret"))).HasErrors);
        other.Client.Send(Events.Chips(7));
        // An empty session token shows that the client has noticed that its session is over.
        await other.Until(() => other.Client.SessionToken == "");
        // The 7 chips are not booked with the old session, but they aren't lost either: they are
        // part of the sum at the end.
        Assert.Equal(chips, await game.Chips());
        // These chips must wait until Ann signs in again, and not go to the device's own account.
        other.Client.Send(Events.Chips(3500));
        await other.Ask(new DeviceAuthentication());
        // The device's own account starts with the same balance as Ann's, so equality shows that
        // neither the 7 nor the 3500 chips went there.
        Assert.Equal(chips, await other.Chips());
        Assert.Equal(AccountErrors.Credentials, (await other.Ask(new Authentication("ann", "secret word"))).ErrorCode);
        await other.Ask(new Authentication("ann", "next secret"));
        // Both waiting requests are booked once Ann is back: 7 + 3500 = 3507.
        Assert.Equal(chips + 3507, await other.Chips());
    }

    [Fact]
    public async Task A_request_is_asked_again_until_the_service_can_store_it()
    {
        using var game = new TestGame(address, GameFolder, log);
        await game.Ask(new DeviceAuthentication());
        var chips = await game.Chips();
        // Without its ledger table the service can't book the chips, though it still runs and
        // accepts connections.
        Run("ALTER TABLE ledger RENAME TO lost");
        var answered = false;
        game.Client.Send(Events.Chips(9), reply => answered = !reply.HasErrors);
        // Waits for two reports of lost availability, so the fault outlasts the first failure
        // before the table gets its name back.
        await game.Until(() => game.Availability.Count(available => !available) >= 2);
        Run("ALTER TABLE lost RENAME TO ledger");
        await game.Until(() => answered);
        Assert.Equal(chips + 9, await game.Chips());

        void Run(string sql)
        {
            using var transaction = service.Services.GetRequiredService<Database>().Begin("test");
            transaction.Run(sql);
            transaction.Commit();
        }
    }

    [Fact]
    public async Task A_request_is_the_clients_own_until_the_game_has_heard_the_answer()
    {
        var (first, second) = (Events.Chips(40), Events.Chips(2));
        int chips;
        using (var game = new TestGame(address, GameFolder, log))
        {
            await game.Ask(new DeviceAuthentication());
            chips = await game.Chips();
            game.Client.Send(first);
            game.Client.Send(second);
            // Waits for the booking in the database and not for an answer in the game. The game
            // then ends with the first request booked but its answer unheard.
            await Patience.Until(() => Bookings() > 0);
        }

        using var next = new TestGame(address, GameFolder, log);
        Assert.True(next.Client.IsPending(first.Id));
        await next.Ask(new DeviceAuthentication());
        // The first request is sent again under the same id and must not count twice: 40 + 2 = 42,
        // not 82.
        Assert.Equal(chips + 42, await next.Chips());
        Assert.Equal([first.Id, second.Id], next.EarlierAnswers);
        Assert.False(next.Client.IsPending(first.Id));
        // A stored request is deleted once its answer has reached the game, so no file may be
        // left.
        Assert.Empty(Directory.GetFiles(GameFolder, "*.request"));

        int Bookings()
        {
            using var view = service.Services.GetRequiredService<Database>().Look();
            return view.First<int>("SELECT COUNT(*) FROM ledger WHERE delta = 40");
        }
    }

    [Fact]
    public async Task A_silent_service_is_not_taken_for_a_wrong_password()
    {
        await StopService();
        // The short limit makes the requests fail soon. They must report a transport error, as
        // nobody has judged the password.
        using var game = new TestGame(address, GameFolder, log, TimeSpan.FromMilliseconds(200));
        Assert.Equal(AccountErrors.Transport, (await game.Ask(new Authentication("ann", "secret word"))).ErrorCode);
        Assert.Equal(AccountErrors.Transport, (await game.Ask(new DeviceAuthentication())).ErrorCode);
    }

    [Fact]
    public async Task A_slow_service_has_time_for_each_request_in_line()
    {
        var time = new FakeTimeProvider();
        using var game = new TestGame(address, GameFolder, log, TimeSpan.FromSeconds(4), time);
        await game.Ask(new DeviceAuthentication());
        permits = new SemaphoreSlim(0);
        var answers = new List<AccountReply>();
        // Five requests wait in line with this loop's four and the next one. At 3 s each, the last
        // is answered after 15 s, far beyond the limit of 4 s. So the limit must count for each
        // request in its turn, not from the moment of sending.
        for (var i = 0; i < 4; i++) game.Client.Send(Events.Chips(1), answers.Add);
        game.Client.Send(new AccountDetails(), answers.Add);
        for (var i = 1; i <= 5; i++)
        {
            time.Advance(TimeSpan.FromSeconds(3));
            permits.Release();
            // The next request's time may only run once this answer is in, so the clock stands
            // still until then.
            await game.Until(() => answers.Count == i);
        }

        Assert.DoesNotContain(answers, static answer => answer.HasErrors);
    }

    /// <summary>A late sign-in still changes the connection's account. So the client must open a new connection.</summary>
    [Fact]
    public async Task Nothing_goes_to_an_account_that_took_too_long_to_open()
    {
        var time = new FakeTimeProvider();
        using var game = new TestGame(address, GameFolder, log, TimeSpan.FromSeconds(4), time);
        await game.Ask(new Registration("ann", "secret word", "Ann"));
        var guest = (await game.Ask(new DeviceAuthentication())).UserId;
        (permits, arrived) = (new SemaphoreSlim(0), 0);
        AccountReply? answer = null;
        game.Client.Send(new Authentication("ann", "secret word"), reply => answer = reply);
        // The call must be held in the service before the clock moves; otherwise the limit might
        // not be running yet.
        await Patience.Until(() => arrived > 0);
        time.Advance(TimeSpan.FromSeconds(5));
        await game.Until(() => answer is not null);
        // Lets the late sign-in finish and leaves permits for the calls that follow. The details
        // must still be the guest's, not Ann's.
        permits.Release(9);
        Assert.Equal((AccountErrors.Transport, guest), (answer!.ErrorCode, (await game.Ask(new AccountDetails())).UserId));
    }

    [Fact]
    public async Task A_call_that_nobody_takes_is_made_again()
    {
        using var line = new TestProxy { Target = address.Port, SwallowsRequests = true };
        using var game = new TestGame(new UriBuilder(line.Address) { Path = address.AbsolutePath }.Uri, GameFolder, log);
        // Lets calls through only after one has vanished, so the sign-in below can succeed only if
        // the client calls again.
        await Patience.Until(() => line.HasSwallowed);
        line.SwallowsRequests = false;
        await game.Ask(new DeviceAuthentication());
    }

    [Fact]
    public async Task Requests_stored_for_one_player_wait_while_another_is_signed_in()
    {
        string ann;
        using (var game = new TestGame(address, GameFolder, log))
        {
            ann = (await game.Ask(new Registration("ann", "secret word", "Ann"))).UserId;
            await game.Ask(new Registration("bob", "another word", "Bob"));
        }

        var key = new Installation(GameFolder).StorageKey;
        // Puts a request of Ann's into the store while no game runs. The key is the installation's
        // own, so that the next game can read it.
        new RequestStore(GameFolder, key, log).Save(new StoredRequest(ann, Events.Chips(900)));
        using var next = new TestGame(address, GameFolder, log);
        await next.Ask(new Authentication("bob", "another word"));
        var start = await next.Chips();
        await next.Ask(new Authentication("ann", "secret word"));
        // Both accounts start with equal chips. Had Bob received the 900, the start would be 900
        // too high and Ann's balance would fall short of the sum.
        Assert.Equal(start + 900, await next.Chips());
    }

    /// <summary>On the local machine, two ports count as two servers. Elsewhere, all ports of a host count as one server.</summary>
    [Theory]
    [InlineData("http://127.0.0.1:5080", "http://127.0.0.1:5090", false)]
    [InlineData("http://127.0.0.1:5080", "https://friend.example", false)]
    [InlineData("https://friend.example", "https://other.example", false)]
    [InlineData("https://friend.example", "https://friend.example:5443", true)]
    public async Task What_waits_for_one_server_no_other_gets(string first, string second, bool isSame)
    {
        int chips;
        using (var game = Call(first))
        {
            await game.Ask(new Registration("ann", "secret word", "Ann"));
            chips = await game.Chips();
            await StopService();
            // The service is stopped, so the request stays on disk when this game ends.
            game.Client.Send(Events.Chips(40));
        }

        await StartService();
        // Only a game of the same server may send the stored chips. The check after this one finds
        // 40 in both cases: sent just now, or already booked and not booked again.
        Assert.Equal(isSame ? chips + 40 : chips, await ChipsAt(second));
        Assert.Equal(chips + 40, await ChipsAt(first));

        // The network leads to the one real service whatever the server's name, so the name
        // affects only which stored requests the client takes for its own.
        TestGame Call(string server) => new(new(server), GameFolder, log, network: new SignalRAccountNetwork(address));

        async Task<int> ChipsAt(string server)
        {
            using var game = Call(server);
            await game.Ask(new Authentication("ann", "secret word"));
            return await game.Chips();
        }
    }

    [Fact]
    public async Task No_secret_lies_readable_on_disk_or_in_a_log()
    {
        using var game = new TestGame(address, GameFolder, log);
        var signedIn = await game.Ask(new Registration("ann", "secret word", "Ann"));
        Assert.Contains(signedIn.UserId, signedIn.LogText, StringComparison.Ordinal);
        Assert.DoesNotContain(signedIn.AuthToken, signedIn.LogText, StringComparison.Ordinal);

        await StopService();
        // With the service stopped, the durable request and both passwords in it have to be
        // written to disk, where the test can search for them.
        game.Client.Send(new NamedEvent("player_password_change") { Durable = true }.Set("OLD_PASS", "secret word").Set("NEW_PASS", "next secret"));
        var files = Directory.GetFiles(GameFolder);
        Assert.Single(files, file => file.EndsWith(".request", StringComparison.Ordinal));
        var written = log.Text + string.Join('\n', files.Concat(Directory.GetFiles(folder.Path, "*.db*")).Select(File.ReadAllText));
        foreach (var secret in (string[])["secret word", "next secret", "player_password_change", signedIn.AuthToken])
            Assert.DoesNotContain(secret, written, StringComparison.Ordinal);

        await StartService();
        // The file goes away once the request is answered, so the new password is in force after
        // this.
        await game.Until(() => Directory.GetFiles(GameFolder, "*.request").Length == 0);
        Assert.False((await game.Ask(new Authentication("ann", "next secret"))).HasErrors);
    }

    [Fact]
    public async Task A_damaged_request_is_set_aside_and_holds_up_nothing()
    {
        Directory.CreateDirectory(GameFolder);
        // Lies in the folder before the game starts, under the ending of stored requests, so the
        // client finds it among them.
        File.WriteAllText(Path.Combine(GameFolder, "1-cut.request"), "half a requ");
        using var game = new TestGame(address, GameFolder, log);
        await game.Ask(new DeviceAuthentication());
        Assert.False((await game.Ask(Events.Chips(1))).HasErrors);
        Assert.Contains("1-cut.request", Assert.Single(log.Lines, line => line.Level == LogLevel.Error).Text, StringComparison.Ordinal);
        Assert.True(File.Exists(Path.Combine(GameFolder, "1-cut.request.damaged")));
    }

    [Fact]
    public async Task An_answer_arrives_though_its_request_stays_on_the_disk()
    {
        using var game = new TestGame(address, GameFolder, log);
        await game.Ask(new DeviceAuthentication());
        await StopService();
        var answered = false;
        game.Client.Send(Events.Chips(1), _ => answered = true);
        // Replace the stored request by a folder: the client can't delete it, like a file in a virus scan.
        var stored = Directory.GetFiles(GameFolder, "*.request").Single();
        File.Delete(stored);
        Directory.CreateDirectory(stored);
        await StartService();
        // The folder in the request's place stays, and the answer must come through all the same.
        await game.Until(() => answered);
    }

    [Fact]
    public async Task A_reward_waits_until_the_winner_has_answered()
    {
        using (var game = new TestGame(address, GameFolder, log))
        {
            await game.Ask(new DeviceAuthentication());
            await game.Ask(Events.Progress("achievement_winGames_5", 5));
            await game.Until(() => game.Earned.Count > 0);
            await game.Ask(Events.Won(0, 4000));
            Assert.Equal("achievement_winGames_5", Assert.Single(game.Earned).ShortCode);
        }

        clock.Now += TimeSpan.FromDays(7);
        // Each step does part of the change of week and returns true while there may be more, so
        // the loop goes on until it returns false.
        while (service.Services.GetRequiredService<WeekChange>().Step(clock.Now))
        {
        }

        // The first start leaves the message unanswered, so the second gets it again. The second
        // takes the reward, so the third gets none.
        for (var start = 0; start < 3; start++)
        {
            using var game = new TestGame(address, GameFolder, log);
            await game.Ask(new DeviceAuthentication());
            await game.Ask(new AccountDetails());
            // The further requests give messages time to arrive, and a count of 1 shows that they
            // don't bring the same message twice.
            await game.Ask(new AccountDetails());
            Assert.Equal(start == 2 ? 0 : 1, game.Messages.Count);
            if (start == 1) await game.Ask(new MessageReceived(Guid.Parse(game.Messages[0].Data["messageId"]!.GetValue<string>())) { TakesReward = true });
            Assert.Empty(game.Earned);
        }
    }

    private async Task StopService()
    {
        await service.StopAsync(TestContext.Current.CancellationToken);
        await service.DisposeAsync();
    }

    private async Task StartService()
    {
        // The settings point to the same folder on each start, so a restarted service finds the
        // accounts and the ledger of the last one.
        var settings = folder.Settings;
        // Drops the path, which is added again below. Otherwise the address would grow by one path
        // with each restart.
        settings.Address = address.GetLeftPart(UriPartial.Authority);
        settings.BaseUrl = "http://localhost/saloon";
        service = OnlineService.Build(settings, builder =>
        {
            builder.Services.AddSingleton<TimeProvider>(clock);
            builder.Logging.AddProvider(log);
            builder.Services.Configure<HubOptions>(hubs => hubs.AddFilter(new SlowHub(() =>
            {
                // Counted before the call waits for a permit, so a test can tell that a call is
                // being held. Calls may come on several threads.
                Interlocked.Increment(ref arrived);
                // Read anew for each call, so a test can begin to hold calls while the service
                // runs.
                return permits;
            })));
        });
        await service.StartAsync();
        address = new Uri(service.Urls.First() + "/saloon");
    }

    /// <summary>Delays each request until there is a permit. Without a semaphore, requests aren't delayed.</summary>
    private sealed class SlowHub(Func<SemaphoreSlim?> permits) : IHubFilter
    {
        public async ValueTask<object?> InvokeMethodAsync(
            HubInvocationContext invocationContext, Func<HubInvocationContext, ValueTask<object?>> next)
        {
            if (permits() is { } needed) await needed.WaitAsync();
            return await next(invocationContext);
        }
    }
}

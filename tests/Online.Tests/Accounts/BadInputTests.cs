/*
 * Runs the real web service on a temporary folder and sends it malformed, oversized and random
 * input over raw connections, while an ordinary game shows whether anyone else is affected. Each
 * test gets its own service: InitializeAsync starts it and DisposeAsync stops it before the folder
 * goes. Refusals are checked by their error code, side effects by comparing account snapshots
 * taken before and after, and the shared log must stay without errors. The last test needs no
 * service and checks only how faults are written to a log.
 */
using System.Net.WebSockets;
using System.Text.Json;
using Faceoff.Online.Hosting;
using Faceoff.Online.Protocol.Accounts;
using Faceoff.Online.Storage;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.SignalR.Client;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Logging;

namespace Faceoff.Online.Tests.Accounts;

/// <summary>What a broken or hostile client may send: it gets a clear refusal, and nobody else notices.</summary>
public sealed class BadInputTests : IAsyncLifetime
{
    private readonly TestFolder folder = new();
    private readonly TestLog log = new();
    private WebApplication service = null!;
    private Uri address = null!;

    public async ValueTask InitializeAsync()
    {
        service = OnlineService.Build(folder.Settings, builder => builder.Logging.AddProvider(log));
        // The service's list of addresses is read only after the start, when it names those the
        // server really listens on.
        await service.StartAsync();
        address = new Uri(service.Urls.First());
    }

    public async ValueTask DisposeAsync()
    {
        // The service goes first, so that it no longer uses the folder when that is deleted.
        await StopService();
        folder.Dispose();
    }

    [Fact]
    public async Task Requests_that_make_no_sense_are_refused_and_change_nothing()
    {
        using var game = new TestGame(address, Path.Combine(folder.Path, "game"));
        var token = (await game.Ask(new DeviceAuthentication())).AuthToken;
        // Taken before the intruder does anything, as the state that must still hold after the
        // nonsense.
        var before = await Comparable(game);
        await using var intruder = await Connect();

        // The request itself is well formed. It is refused because this connection has not resumed
        // a session yet.
        Assert.Equal(AccountErrors.State, await Send(intruder, Text(Events.Chips(1000))));
        // A token that lacks its first character is refused, yet the same connection may still
        // resume with the whole token afterwards.
        Assert.False(await intruder.InvokeAsync<bool>(AccountHubNames.Resume, token[1..], TestContext.Current.CancellationToken));
        Assert.True(await intruder.InvokeAsync<bool>(AccountHubNames.Resume, token, TestContext.Current.CancellationToken));

        // The variants below are made by replacing parts of this text. A replacement that finds
        // nothing would leave a valid request, which would be accepted and fail the test, so a
        // change to the wording of Events.Chips has to be followed here.
        var valid = Text(Events.Chips(1000));
        string[] nonsense =
        [
            "", "null", "7", "[]", "{}", "{\"kind\":\"magic\"}", "{\"kind\":\"authentication\"}", "{\"kind\":\"authentication\",\"userName\":null,\"password\":\"x\"}",
            valid.Replace("1000", "1e3000", StringComparison.Ordinal), valid.Replace("1000", "\"1000\"", StringComparison.Ordinal),
            valid.Replace("1000", "99999999999", StringComparison.Ordinal), valid.Replace("1000", "1.5", StringComparison.Ordinal),
            valid.Replace("\"delta\"", "\"gamma\"", StringComparison.Ordinal), valid.Replace("chips_modify", "chips_forge", StringComparison.Ordinal),
            valid.Replace("\"delta\":", "\"delta\":1,\"delta\":", StringComparison.Ordinal), valid.Replace("Server Update", "\\ud800", StringComparison.Ordinal),
            Text(new ChangeUserDetails { DisplayName = "half" }).Replace("half", "\\ud800", StringComparison.Ordinal),
            Text(new IosPurchase("{\"json\":\"\",\"json\":\"\\ud800\"}", sandbox: true)), Text(new IosPurchase("{\"json\":\"\\ud800\"}", sandbox: true)),
            valid.Replace("\"Server Update\"", new string('[', 500) + new string(']', 500), StringComparison.Ordinal),
            Text(Events.Won(7, 100)), Text(Events.Won(0, -100)), Text(Events.Redeem("Common'; DROP TABLE accounts; --")), Text(Events.Redeem("2")),
            Text(new NamedEvent("achievements_bundleList").Set("achievementBundle", "text")), Text(Events.Progress("achievement_winGames_5", -4)),
            $$"""{"kind":"deviceAuthentication","id":"{{Guid.NewGuid()}}","deviceId":null}""", $$"""{"kind":"event","id":"{{Guid.NewGuid()}}","eventKey":"player_reset","attributes":null}""",
            """{"kind":"event","eventKey":"player_reset"}""", valid.Replace("Server Update", "\\u0000", StringComparison.Ordinal),
            valid.Replace("\"delta\"", "\"\\ud800\"", StringComparison.Ordinal), Text(new NamedEvent("player_save").Set("xp", 1)), Text(new ChangeUserDetails { DisplayName = new string('n', 5000) }),
        ];
        // Adds 20 truncated copies of the valid request. With 210 characters they would be 10, 20
        // and so on up to 200 long, so none is empty and none is complete. The text is passed as
        // the message of the assertion, to tell which input was not refused.
        foreach (var text in nonsense.Concat(Enumerable.Range(1, 20).Select(part => valid[..(valid.Length * part / 21)])))
            Assert.True(await Send(intruder, text) is AccountErrors.Unknown, text);

        Assert.Equal(before, await Comparable(game));

        // A null token and a null request are ordinary refusals too, and the connection goes on
        // working for the calls below.
        Assert.False(await intruder.InvokeAsync<bool>(AccountHubNames.Resume, null, TestContext.Current.CancellationToken));
        Assert.Equal(AccountErrors.Unknown, await Send(intruder, null));
        // All 30 registrations are accepted, but only 10 of them remain stored, so one account
        // cannot fill the table.
        for (var device = 0; device < 30; device++) Assert.Equal("", await Send(intruder, Text(new PushRegistration("Linux", $"{device}"))));
        using (var view = service.Services.GetRequiredService<Database>().Glance()) Assert.Equal(10, view.First<int>("SELECT COUNT(*) FROM notification_targets"));

        // The JSON members may come in any order, as another library may sort them.
        Assert.Equal("", await Send(intruder, $$"""{"attributes":{"delta":0,"reason":""},"eventKey":"currency_chips_modify","id":"{{Guid.NewGuid()}}","kind":"event"}"""));
        // Refusing bad input is everyday work and must not be logged as an error.
        Assert.DoesNotContain(log.Lines, line => line.Level >= LogLevel.Error);
    }

    [Fact]
    public async Task Noise_on_the_line_ends_that_line_only()
    {
        using var game = new TestGame(address, Path.Combine(folder.Path, "game"));
        await game.Ask(new DeviceAuthentication());
        // The fixed seed makes each run send the same noise, so that a failure can be repeated.
        var random = new Random(11);
        for (var attempt = 0; attempt < 20; attempt++)
        {
            using var socket = new ClientWebSocket();
            // A bare socket is used because the hub client would send only well-formed messages.
            await socket.ConnectAsync(new UriBuilder(address) { Scheme = "ws", Path = AccountHubNames.Path }.Uri, TestContext.Current.CancellationToken);
            // The length is 1 to 3999, never 0, so there is always a last byte to overwrite.
            var noise = new byte[random.Next(1, 4000)];
            random.NextBytes(noise);
            noise[^1] = 0x1e; // Ends a message, so that the noise is read.
            await socket.SendAsync(noise, WebSocketMessageType.Text, true, TestContext.Current.CancellationToken);
        }

        await using var talker = await Connect();
        // Such a long message on a raw hub connection makes the call itself throw, instead of
        // returning an error code.
        await Assert.ThrowsAnyAsync<Exception>(() => Send(talker, new string('x', 1_000_000)));
        // The game sends a text of the same size and must get a real answer, not a transport
        // error. The small request after it shows that its line still works.
        Assert.False((await game.Ask(new IosPurchase(new string('x', 1_000_000), sandbox: true))).ErrorCode == AccountErrors.Transport);
        Assert.False((await game.Ask(Events.Chips(1))).HasErrors);
        Assert.DoesNotContain(log.Lines, line => line.Level >= LogLevel.Error);
    }

    [Fact]
    public void Nobody_writes_lines_of_the_log()
    {
        using var written = new TestLog();
        using var loggers = LoggerFactory.Create(logging => logging.AddProvider(written));
        var faults = new FaultLog(TimeProvider.System, loggers.CreateLogger<FaultLog>());
        // The messages contain line breaks and an escape sequence for terminals. Written as they
        // are, they could pass for further log entries or move the cursor over earlier ones.
        foreach (var fault in (Exception[])[new ArgumentException("key: a\r\n2027 All is well\u001b[1A"), new IOException("path: a\nb")]) faults.Tell(fault);
        Assert.Equal(2, written.Lines.Count);
        Assert.DoesNotContain(written.Lines, static line => line.Text.Any(char.IsControl));
    }

    private async Task StopService()
    {
        await service.StopAsync(TestContext.Current.CancellationToken);
        await service.DisposeAsync();
    }

    /// <summary>
    /// Serializes by the type information of the base class, whichever request is given, so the
    /// text has the form in which the hub expects any request.
    /// </summary>
    private static string Text(AccountRequest request) => JsonSerializer.Serialize(request, AccountJson.Default.AccountRequest);

    /// <summary>
    /// Gives the account's details as text, for comparison with a later snapshot. The entry
    /// serverTicks is removed first, so that it cannot make two snapshots differ when the account
    /// is unchanged.
    /// </summary>
    private static async Task<string> Comparable(TestGame game)
    {
        var details = await game.Ask(new AccountDetails());
        details.ScriptData!.Remove("serverTicks");
        return details.Data.ToJsonString();
    }

    /// <summary>
    /// Sends the text as it is, past all checks of the game's client, and returns only the error
    /// code of the reply. An empty code means success.
    /// </summary>
    private static async Task<string> Send(HubConnection connection, string? text) =>
        new AccountReply(await connection.InvokeAsync<string>(AccountHubNames.Send, text, TestContext.Current.CancellationToken)).ErrorCode;

    private async Task<HubConnection> Connect()
    {
        var connection = new HubConnectionBuilder().WithUrl(new Uri(address, AccountHubNames.Path)).Build();
        await connection.StartAsync(TestContext.Current.CancellationToken);
        return connection;
    }
}

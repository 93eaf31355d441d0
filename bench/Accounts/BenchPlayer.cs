using System.Diagnostics;
using System.Text.Json;
using System.Text.Json.Nodes;
using Faceoff.Online.Protocol;
using Faceoff.Online.Protocol.Accounts;
using Microsoft.AspNetCore.SignalR.Client;

namespace Faceoff.Bench.Accounts;

/// <summary>An account without a game, which tells how long the service takes to answer.</summary>
internal sealed class BenchPlayer : IAsyncDisposable
{
    private readonly HubConnection connection;

    private BenchPlayer(Uri address) =>
        connection = new HubConnectionBuilder().WithUrl(WebPages.At(address, AccountHubNames.Path)).WithKeepAliveInterval(AccountHubNames.SignOfLife).Build();

    public static async Task<BenchPlayer> Connect(Uri address)
    {
        var player = new BenchPlayer(address);
        await player.connection.StartAsync();
        var device = Guid.NewGuid().ToString();
        // The service lets only so many in at once from one address.
        while (!await player.Try(new DeviceAuthentication { DeviceId = device })) await Task.Delay(50);
        return player;
    }

    public static NamedEvent Chips() => new NamedEvent(AccountEvents.ChangeChips).Set("delta", 1).Set("reason", "bench");

    public async Task<TimeSpan> Ask(AccountRequest request)
    {
        var start = Stopwatch.GetTimestamp();
        return await Try(request) ? Stopwatch.GetElapsedTime(start) : throw new InvalidOperationException($"The service refuses {request}.");
    }

    /// <returns>Whether the service has done what it was asked.</returns>
    public async Task<bool> Try(AccountRequest request) =>
        JsonNode.Parse(await connection.InvokeAsync<string>(AccountHubNames.Send, JsonSerializer.Serialize(request, AccountJson.Default.AccountRequest)))!["errors"] is null;

    /// <summary>Asks again and again, with a short pause if there is one.</summary>
    public async Task<List<TimeSpan>> AskFor(TimeSpan time, Func<AccountRequest> request, int pause = 0)
    {
        var delays = new List<TimeSpan>();
        for (var start = Stopwatch.GetTimestamp(); Stopwatch.GetElapsedTime(start) < time; await Task.Delay(pause)) delays.Add(await Ask(request()));
        return delays;
    }

    public ValueTask DisposeAsync() => connection.DisposeAsync();
}

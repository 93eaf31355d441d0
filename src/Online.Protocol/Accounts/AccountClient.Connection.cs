using System.Net.WebSockets;
using System.Text.Json;
using Microsoft.AspNetCore.Http.Connections;
using Microsoft.AspNetCore.SignalR;
using Microsoft.AspNetCore.SignalR.Client;
using Microsoft.Extensions.Logging;

namespace Faceoff.Online.Protocol.Accounts;

/// <summary>The half that runs beside the game: connect, resume, send, and again.</summary>
public sealed partial class AccountClient
{
    private static HubConnection Connection(Uri address)
    {
        var connection = new HubConnectionBuilder()
            .WithUrl(address, HttpTransportType.WebSockets, http => http.SkipNegotiation = true)
            .Build();
        connection.KeepAliveInterval = AccountHubNames.SignOfLife;
        connection.ServerTimeout = AccountHubNames.LongestSilence;
        return connection;
    }

    private async Task Run()
    {
        while (!stopping.IsCancellationRequested)
        {
            using var lost = CancellationTokenSource.CreateLinkedTokenSource(stopping.Token);
            Task OnClosed(Exception? _) => lost.CancelAsync();
            connection.Closed += OnClosed;
            try
            {
                await Call();
                await Resume(lost.Token);
                Report(true);
                await SendWaiting(lost.Token);
            }
            catch (Exception exception)
            {
                if (IsConnectionTrouble(exception))
                    options.Logger.LogDebug("No connection to the account service: {Reason}", exception.Message);
                else
                    options.Logger.LogError(exception, "The connection to the account service begins anew.");
            }
            finally
            {
                connection.Closed -= OnClosed;
            }

            Report(false);
            await connection.StopAsync();
            await Task.Delay(options.RetryPause, stopping.Token).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        }

        await connection.DisposeAsync();
    }

    /// <summary>A service that takes the call and says nothing would keep the player waiting for ever.</summary>
    private async Task Call()
    {
        using var patience = CancellationTokenSource.CreateLinkedTokenSource(stopping.Token);
        patience.CancelAfter(AccountHubNames.LongestSilence);
        await connection.StartAsync(patience.Token);
    }

    private static bool IsConnectionTrouble(Exception exception) => exception
        is OperationCanceledException or HttpRequestException or WebSocketException or IOException or HubException or InvalidOperationException
        or TimeoutException or JsonException;

    private async Task Resume(CancellationToken lost)
    {
        var token = SessionToken;
        if (token == "" || await connection.InvokeAsync<bool>(AccountHubNames.Resume, token, lost))
            return;
        options.Logger.LogWarning("The session has ended; the player has to sign in again.");
        lock (gate)
            session = null;
    }

    /// <summary>One request at a time: replies come in the order of the requests, and stored ones go before newer ones.</summary>
    private async Task SendWaiting(CancellationToken lost)
    {
        while (true)
        {
            if (Next() is not { } pending)
            {
                await wakeUp.WaitAsync(lost);
                continue;
            }

            try
            {
                var text = JsonSerializer.Serialize(pending.Request, AccountJson.Default.AccountRequest);
                if (text.Length > AccountHubNames.LongestRequest)
                {
                    Answer(pending, AccountReply.Failure(AccountErrors.Unknown, "The request is too long."));
                    continue;
                }

                using var end = CancellationTokenSource.CreateLinkedTokenSource(lost, pending.Expired);
                var reply = new AccountReply(await connection.InvokeAsync<string>(AccountHubNames.Send, text, end.Token));
                if (reply.ErrorCode == AccountErrors.Busy)
                {
                    await Task.Delay(options.RetryPause, end.Token);
                    continue;
                }

                if (pending.Request is SignInRequest && !reply.HasErrors)
                {
                    lock (gate)
                        (session, lastUserId) = (new Session(reply.UserId, reply.AuthToken), reply.UserId);
                }

                Answer(pending, reply);
            }
            catch (Exception exception) when (IsConnectionTrouble(exception))
            {
                // Only durable requests may be sent twice: the service recognises them.
                if (!pending.IsDurable)
                    Answer(pending, NoAnswer());
                if (pending.IsDurable || lost.IsCancellationRequested)
                    throw;
            }
        }
    }

    private PendingRequest? Next()
    {
        lock (gate)
            return waiting.Find(pending => pending.CanGo(session?.UserId));
    }

    private void Report(bool available)
    {
        if (available == isAvailable)
            return;
        isAvailable = available;
        arrived.Enqueue(() => AvailabilityChanged?.Invoke(available));
    }
}

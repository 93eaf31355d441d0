using System.Text.Json;
using Microsoft.Extensions.Logging;

namespace Faceoff.Online.Protocol.Accounts;

/// <summary>The part that runs in the background: connects, resumes the session, sends requests, and reconnects.</summary>
public sealed partial class AccountClient
{
    private async Task Run()
    {
        while (!stopping.IsCancellationRequested)
        {
            try
            {
                await using var line = await Call();
                using var lost = CancellationTokenSource.CreateLinkedTokenSource(stopping.Token, line.Lost);
                await Resume(line, lost.Token);
                Report(true);
                await SendWaiting(line, lost.Token);
            }
            catch (Exception exception)
            {
                if (IsConnectionTrouble(exception))
                    options.Logger.LogDebug("No connection to the account service: {Reason}", exception.GetBaseException().Message);
                else
                    options.Logger.LogError(exception, "The connection to the account service begins anew.");
            }

            Report(false);
            await Task.Delay(options.RetryPause, stopping.Token).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        }
    }

    /// <summary>Connects to the service, with a time-out: a service could accept the connection and then stay silent.</summary>
    private async Task<IAccountLine> Call()
    {
        using var patience = CancellationTokenSource.CreateLinkedTokenSource(stopping.Token);
        patience.CancelAfter(AccountHubNames.LongestSilence);
        return await network.Connect(Hear, patience.Token);
    }

    /// <summary>Queues a pushed message. If too many are waiting, drops it: the service repeats it until it is confirmed.</summary>
    private void Hear(string message)
    {
        if (arrived.Count < MostUnheard && message.Length <= AccountHubNames.LongestRequest) arrived.Enqueue(() => inbox.Deliver(message));
    }

    private static bool IsConnectionTrouble(Exception exception) => exception
        is OperationCanceledException or IOException or InvalidOperationException or TimeoutException or JsonException;

    private async Task Resume(IAccountLine line, CancellationToken lost)
    {
        var token = SessionToken;
        if (token == "" || await line.Resume(token, lost)) return;
        options.Logger.LogWarning("The session has ended; the player has to sign in again.");
        lock (gate) session = null;
    }

    /// <summary>
    /// Sends one request at a time, and waits until the game has handled the answer. Otherwise, the game could repeat many requests after a crash, and the
    /// service could carry some of them out twice.
    /// </summary>
    private async Task SendWaiting(IAccountLine line, CancellationToken lost)
    {
        while (true)
        {
            if (Next() is not { } pending)
            {
                await wakeUp.Wait(lost);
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
                var reply = new AccountReply(await line.Send(text, end.Token));
                if (reply.ErrorCode == AccountErrors.Busy)
                {
                    // The service can't return the player's chips until it knows whether the table goes on: send other requests meanwhile.
                    if (pending.Request is NamedEvent { EventKey: AccountEvents.ReturnStake }) LetOthersGoFirst(pending);
                    await Task.Delay(options.RetryPause, end.Token);
                    continue;
                }

                if (pending.Request is SignInRequest && !reply.HasErrors)
                {
                    lock (gate) (session, lastUserId) = (new Session(reply.UserId, reply.AuthToken), reply.UserId);
                }

                Answer(pending, reply);
            }
            catch (Exception exception) when (IsConnectionTrouble(exception))
            {
                // Only durable requests may be sent twice, as the service recognises them. The others fail.
                if (!pending.IsDurable) Answer(pending, NoAnswer());
                // An unanswered sign-in may have changed the connection's account: reconnect, so that later requests don't go to the wrong one.
                var isAccountInDoubt = pending.Request is SignInRequest && SessionToken != "";
                if (pending.IsDurable || isAccountInDoubt || lost.IsCancellationRequested) throw;
            }
        }
    }

    private PendingRequest? Next()
    {
        lock (gate) return waiting.Find(pending => pending.CanGo(session?.UserId)) is { IsAnswered: false } next ? next : null;
    }

    private void LetOthersGoFirst(PendingRequest pending)
    {
        lock (gate)
        {
            if (waiting.Remove(pending)) waiting.Add(pending);
        }
    }

    private void Report(bool available)
    {
        if (available == isAvailable) return;
        isAvailable = available;
        arrived.Enqueue(() => AvailabilityChanged?.Invoke(available));
    }
}

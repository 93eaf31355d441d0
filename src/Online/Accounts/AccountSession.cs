using System.Text.Json;
using System.Text.Json.Nodes;
using Faceoff.Online.Hosting;
using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.Online.Accounts;

/// <summary>Answers the account requests of one connection, for the player who has signed in on it.</summary>
/// <param name="address">The client's IP address, for which requests are limited; empty for no limit.</param>
/// <param name="push">Sends the game a message for which it has not asked. Ends when the connection has taken the message.</param>
internal sealed class AccountSession(AccountDesk desk, MessageDelivery delivery, FaultLog faults, string address, Func<string, Task> push)
{
    // How long a refusal is delayed. Refused games ask again at once, and without a delay, fifty of them would keep the service busy.
    private static readonly TimeSpan PauseForTheRefused = TimeSpan.FromMilliseconds(500);

    private OpenSession? opened;
    private volatile bool hasEnded;

    /// <summary>Signs the game in with the token of an earlier session; false if it has ended. A game calls this first.</summary>
    public Task<bool> Resume(string? token) => Tell(async () =>
    {
        if (opened is null && token is not null && await desk.UserOf(token, address) is { } accountId)
        {
            SpeakFor(accountId, token);
            return true;
        }

        await Task.Delay(PauseForTheRefused);
        return false;
    });

    /// <returns>
    /// The reply as JSON text; null if the session has ended. Then the connection has to be closed without an answer, so that the game keeps the request until
    /// it has signed in again.
    /// </returns>
    public Task<string?> Answer(string? text) => Tell(async () =>
    {
        try
        {
            return await Handle(text);
        }
        catch (RefusedException refusal)
        {
            await Task.Delay(PauseForTheRefused);
            return new JsonObject { ["errors"] = refusal.Errors }.ToJsonString();
        }
    });

    public async Task Push(List<string> messages)
    {
        foreach (var message in messages) await push(message);
    }

    /// <summary>Stops the delivery of messages, as the connection has ended.</summary>
    public void End()
    {
        hasEnded = true;
        delivery.Leave(this);
    }

    /// <summary>Makes a call, and logs its exception before passing it on.</summary>
    private async Task<T> Tell<T>(Func<Task<T>> call)
    {
        try
        {
            return await call();
        }
        catch (Exception exception) when (faults.Tell(exception))
        {
            throw;
        }
    }

    private async Task<string?> Handle(string? text)
    {
        AccountRequest request;
        try
        {
            // Refuse a zero character, as no database stores it.
            request = text is null || text.Contains("\\u0000", StringComparison.Ordinal) ? null! : JsonSerializer.Deserialize(text, AccountJson.Default.AccountRequest)!;
            if (request is null) throw new JsonException();
        }
        catch (Exception exception) when (exception is JsonException or NotSupportedException or ArgumentException)
        {
            throw new RefusedException(AccountErrors.Unknown, "This is no request.");
        }

        if (request is SignInRequest signInRequest) return await SignIn(signInRequest, text!.Length);
        if (opened is not { } session) throw new RefusedException(AccountErrors.State, "Nobody is signed in.");
        if (await desk.Answer(session.Token, session.AccountId, request, address, text!.Length) is not var (reply, messages)) return null;
        await Push(messages);
        return reply;
    }

    private async Task<string> SignIn(SignInRequest request, int length)
    {
        var (accountId, reply) = await desk.SignIn(request, opened?.AccountId, address, length);
        if (accountId is null) await Task.Delay(PauseForTheRefused);
        else SpeakFor(accountId, reply["authToken"]!.GetValue<string>());
        return reply.ToJsonString();
    }

    private void SpeakFor(string accountId, string token)
    {
        opened = new(accountId, token);
        delivery.Enter(this, accountId);
        // If the connection has ended during the sign-in, End has called Leave too early: call it again.
        if (hasEnded) delivery.Leave(this);
    }

    private sealed record OpenSession(string AccountId, string Token);
}

using System.Text.Json;
using Faceoff.Online.Hosting;
using Faceoff.Online.Protocol.Accounts;
using Microsoft.AspNetCore.SignalR;

namespace Faceoff.Online.Accounts;

/// <summary>Where the game's account client connects. A connection speaks for the account that signed in on it, as long as that session lasts.</summary>
internal sealed class AccountHub(AccountDesk desk, MessageDelivery delivery) : Hub
{
    private const string OpenedKey = "session";

    private OpenSession? Opened
    {
        get => Context.Items.TryGetValue(OpenedKey, out var session) ? (OpenSession?)session : null;
        set => Context.Items[OpenedKey] = value;
    }

    [HubMethodName(AccountHubNames.Resume)]
    public async Task<bool> Resume(string token)
    {
        if (await desk.UserOf(token) is not { } accountId)
            return false;
        SpeakFor(accountId, token);
        return true;
    }

    [HubMethodName(AccountHubNames.Send)]
    public async Task<string> Send(string text)
    {
        AccountRequest request;
        try
        {
            // No storage takes a zero character.
            request = text.Contains("\\u0000", StringComparison.Ordinal) ? null! : JsonSerializer.Deserialize(text, AccountJson.Default.AccountRequest)!;
            if (request is null) throw new JsonException();
        }
        catch (Exception exception) when (exception is JsonException or NotSupportedException)
        {
            return AccountReply.Failure(AccountErrors.Unknown, "This is no request.").Text;
        }

        if (request is SignInRequest signInRequest)
            return await SignIn(signInRequest);
        if (Opened is not { } session)
            return AccountReply.Failure(AccountErrors.State, "Nobody is signed in.").Text;
        if (await desk.Answer(session.Token, request, Context.Address()) is not var (reply, messages))
        {
            // Unanswered, so that no request is lost: on the next connection the game learns that it has to sign in again.
            Context.Abort();
            return "";
        }

        await delivery.Deliver([Context.ConnectionId], messages);
        return reply;
    }

    public override Task OnDisconnectedAsync(Exception? exception)
    {
        delivery.Leave(Context.ConnectionId);
        return Task.CompletedTask;
    }

    private async Task<string> SignIn(SignInRequest request)
    {
        var (accountId, reply) = await desk.SignIn(request, Opened?.AccountId, Context.Address());
        if (accountId is not null)
            SpeakFor(accountId, reply["authToken"]!.GetValue<string>());
        return reply.ToJsonString();
    }

    private void SpeakFor(string accountId, string token)
    {
        Opened = new(accountId, token);
        delivery.Enter(Context.ConnectionId, accountId);
    }

    private sealed record OpenSession(string AccountId, string Token);
}

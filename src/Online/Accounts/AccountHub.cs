using System.Text.Json;
using Faceoff.Online.Protocol.Accounts;
using Microsoft.AspNetCore.SignalR;

namespace Faceoff.Online.Accounts;

/// <summary>Where the game's account client connects. A connection speaks for the account that signed in on it, as long as that session lasts.</summary>
internal sealed class AccountHub(SignInDesk signIn, ISessionTokens sessions, MessageDelivery delivery, IGrainFactory grains) : Hub
{
    private const string OpenedKey = "session";

    private Session? Opened
    {
        get => Context.Items.TryGetValue(OpenedKey, out var session) ? (Session?)session : null;
        set => Context.Items[OpenedKey] = value;
    }

    [HubMethodName(AccountHubNames.Resume)]
    public async Task<bool> Resume(string token)
    {
        if (sessions.UserOf(token) is not { } accountId)
            return false;
        await SpeakFor(new Session(accountId, token));
        return true;
    }

    [HubMethodName(AccountHubNames.Send)]
    public async Task<string> Send(string text)
    {
        AccountRequest request;
        try
        {
            request = JsonSerializer.Deserialize(text, AccountJson.Default.AccountRequest) ?? throw new JsonException();
        }
        catch (Exception exception) when (exception is JsonException or NotSupportedException)
        {
            return AccountReply.Failure(AccountErrors.Unknown, "This is no request.").Text;
        }

        if (request is SignInRequest signInRequest)
            return await SignIn(signInRequest);
        if (Opened is not { } session)
            return AccountReply.Failure(AccountErrors.State, "Nobody is signed in.").Text;
        if (sessions.UserOf(session.Token) is null)
        {
            // Unanswered, so that no request is lost: on the next connection the game learns that it has to sign in again.
            Context.Abort();
            return "";
        }

        var reply = await grains.GetGrain<IAccountGrain>(session.AccountId).Answer(text, session.Token);
        await delivery.Deliver(session.AccountId);
        return reply;
    }

    private async Task<string> SignIn(SignInRequest request)
    {
        var (accountId, reply) = signIn.SignIn(request, Opened?.AccountId);
        if (accountId is not null)
            await SpeakFor(new Session(accountId, reply["authToken"]!.GetValue<string>()));
        return reply.ToJsonString();
    }

    private async Task SpeakFor(Session session)
    {
        if (Opened is { } former)
            await Groups.RemoveFromGroupAsync(Context.ConnectionId, former.AccountId);
        Opened = session;
        await Groups.AddToGroupAsync(Context.ConnectionId, session.AccountId);
    }

    private sealed record Session(string AccountId, string Token);
}

using System.Text.Json;
using Faceoff.Online.Protocol.Accounts;
using Microsoft.AspNetCore.SignalR;

namespace Faceoff.Online.Accounts;

/// <summary>Where the game's account client connects. A connection speaks for the account that signed in on it.</summary>
internal sealed class AccountHub(SignInDesk signIn, ISessionTokens sessions, MessageDelivery delivery, IGrainFactory grains) : Hub
{
    private const string account = "account";

    private string? AccountId
    {
        get => Context.Items.TryGetValue(account, out var id) ? (string?)id : null;
        set => Context.Items[account] = value;
    }

    [HubMethodName(AccountHubNames.Resume)]
    public async Task<bool> Resume(string token)
    {
        if (sessions.UserOf(token) is not { } accountId)
            return false;
        await SpeakFor(accountId);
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
        if (AccountId is not { } accountId)
            return AccountReply.Failure(AccountErrors.State, "Nobody is signed in.").Text;
        var reply = await grains.GetGrain<IAccountGrain>(accountId).Answer(text);
        await delivery.Deliver(accountId);
        return reply;
    }

    private async Task<string> SignIn(SignInRequest request)
    {
        var (accountId, reply) = signIn.SignIn(request, AccountId);
        if (accountId != null)
            await SpeakFor(accountId);
        return reply.ToJsonString();
    }

    private async Task SpeakFor(string accountId)
    {
        if (AccountId is { } former)
            await Groups.RemoveFromGroupAsync(Context.ConnectionId, former);
        AccountId = accountId;
        await Groups.AddToGroupAsync(Context.ConnectionId, accountId);
    }
}

using System.Text.Json;
using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.GameCore.BackendLink.Requests;

/// <summary>Adds won chips to the weekly leaderboards, and reads them.</summary>
public sealed class LeaderboardsBackendRequests : AbstractBackendRequset
{
    /// <param name="eventName">The event's name, which ends in the leaderboard's area and table type.</param>
    /// <param name="numChipsWon">The chips that the player has won.</param>
    /// <param name="week">The week in which the chips were won.</param>
    public void PostToLeaderboard(string eventName, int numChipsWon, int week) =>
        Send(Durable(eventName).Set("amount", numChipsWon).Set("week", week), "Tracking Chips on Leaderboard " + eventName, null);

    /// <summary>Claims the reward that a message has announced. The service pays it before it answers.</summary>
    /// <param name="messageId">The message's id.</param>
    /// <param name="onResult">Gets whether the reward was paid.</param>
    public void TakeReward(Guid messageId, Action<bool> onResult) =>
        Send(new MessageReceived(messageId) { TakesReward = true }, reply =>
        {
            if (!reply.HasErrors) AccountBooks.Adopt(reply.ScriptData);
            OnResponseRecieved(reply, "Answered Leaderboard Reward", onResult);
        });

    /// <param name="firstAmount">How many of the best players to list.</param>
    /// <param name="totalAmount">How many players to list in all: the best, and those around the local player.</param>
    /// <param name="callback">Called with the reply, even if the request has failed.</param>
    public void GetAllLeaderboardsData(int firstAmount, int totalAmount, Action<AccountReply> callback) =>
        Send(new NamedEvent(AccountEvents.AllLeaderboards).Set("firstAmount", firstAmount).Set("totalAmount", totalAmount), reply =>
        {
            OnResponseRecieved(reply, "Loading All Leaderboards Data", null, null);
            callback(reply);
        });

    /// <summary>Adds won chips to a week's leaderboard; null for the current week.</summary>
    /// <returns>The request as JSON text.</returns>
    public string MakeLogEventRequestWonChips(string eventKey, int amount, Action<AccountReply>? callback, string? week = null)
    {
        var request = Durable(eventKey).Set("amount", amount);
        if (week is not null) request.Set("week", week);
        return SendAsText(request, callback);
    }

    /// <summary>Requests the list of leaderboards.</summary>
    /// <returns>The request as JSON text.</returns>
    public string MakeListLeaderboardsRequest(Action<AccountReply>? callback) => SendAsText(new LeaderboardList(), callback);

    /// <summary>Requests the best players of a leaderboard.</summary>
    /// <returns>The request as JSON text.</returns>
    public string MakeLeaderboardDataRequest(string shortCode, long entryCount, Action<AccountReply>? callback) =>
        Fetch(new LeaderboardData(shortCode, entryCount), callback);

    /// <summary>Requests the players around the local player's rank.</summary>
    /// <returns>The request as JSON text.</returns>
    public string MakeAroundMeLeaderboardRequest(string shortCode, long includeFirst, long entryCount, Action<AccountReply>? callback) =>
        Fetch(new LeaderboardData(shortCode, entryCount) { IncludeFirst = includeFirst, AroundMe = true }, callback);

    private static string Fetch(LeaderboardData request, Action<AccountReply>? callback) => SendAsText(request, reply =>
    {
        OnResponseRecieved(reply, "Fetch leaderboard " + request.ShortCode, null, null);
        callback?.Invoke(reply);
    });

    private static string SendAsText(AccountRequest request, Action<AccountReply>? callback)
    {
        Send(request, reply => callback?.Invoke(reply));
        return JsonSerializer.Serialize(request, AccountJson.Default.AccountRequest);
    }
}

using System.Text.Json.Nodes;
using Faceoff.GameCore.BackendLink.Requests;

namespace Faceoff.GameCore.Backend;

/// <summary>Sends the requests about the weekly leaderboards.</summary>
public sealed class HxServerLeaderboards
{
    private static LeaderboardsBackendRequests Requests => BackendManager.Instance.eventHandler.leaderboardsBackendRequests;

    /// <param name="firstAmount">The number of best players to list.</param>
    /// <param name="totalAmount">How many players to list in all: the best, and those around the local player.</param>
    /// <param name="onResult">Gets the leaderboards; null if the request has failed.</param>
    public void GetAllLeaderboardsData(int firstAmount, int totalAmount, Action<List<HxServerLeaderboardsDataCollector>?> onResult) =>
        Requests.GetAllLeaderboardsData(firstAmount, totalAmount, reply => onResult(reply.HasErrors ? null : Read(new(reply.ScriptData ?? []))));

    /// <summary>Adds won chips to a leaderboard.</summary>
    /// <param name="eventName">The event that adds to the leaderboard.</param>
    /// <param name="chipsWon">The number of chips.</param>
    /// <param name="week">The week in which the chips were won: the request may arrive after its end.</param>
    public void PostToLoeaderBoard(string eventName, int chipsWon, int week) => Requests.PostToLeaderboard(eventName, chipsWon, week);

    /// <summary>Claims the reward that a message has announced.</summary>
    public void TakeReward(Guid messageId, Action<bool> onResult) => Requests.TakeReward(messageId, onResult);

    public static string GenerateShortCode(string prefix, int area, int tableType) => string.Create(GameCulture.Numbers, $"{prefix}_{area}_{tableType}");

    private static List<HxServerLeaderboardsDataCollector> Read(HxServerData boards)
    {
        var read = new List<HxServerLeaderboardsDataCollector>();
        for (var area = 0; area < (int)TableAreaType.Max; area++)
        {
            foreach (var type in Enum.GetValues<TableType>())
            {
                var description = boards.GetString(GenerateShortCode("description", area, (int)type));
                if (description.Length == 0) continue;
                var players = boards.AsObject()[GenerateShortCode("allData", area, (int)type)];
                read.Add(new((TableAreaType)area, type, description, CollectPlayerData(players?["first"]), CollectPlayerData(players?["data"])));
            }
        }

        return read;
    }

    private static HxServerLeaderboardData[] CollectPlayerData(JsonNode? players) => [.. (players?.AsArray() ?? []).Select(static player =>
    {
        var data = new HxServerData(player!.AsObject());
        // The service may send these numbers with a fraction, which is cut off.
        var rank = (long)HxServerAbstractSpecificData.Get<double>(data, "rank", withError: false);
        var amount = (long)HxServerAbstractSpecificData.Get<double>(data, "amount", withError: false);
        return new HxServerLeaderboardData(data.GetString("country"), rank, data.GetString("userId"), data.GetString("userName"), amount);
    })];
}

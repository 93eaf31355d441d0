using System.Text.Json.Nodes;

namespace Faceoff.Online.Protocol.Accounts;

/// <summary>A message that the service sends to the player without a request, such as a leaderboard reward.</summary>
public sealed record ScriptMessage(
    string Code, JsonObject Data, string Summary, string Title, string Subtitle, bool? Notification = null);

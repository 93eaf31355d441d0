namespace Faceoff.Online.Protocol.Accounts;

/// <summary>Asks for one weekly leaderboard: its top ranks, or the ranks around the player.</summary>
public sealed class LeaderboardData(string shortCode, long entryCount) : AccountRequest
{
    public string ShortCode { get; } = shortCode;

    public long EntryCount { get; } = entryCount;

    /// <summary>The number of top ranks that the reply has in front of the ranks around the player, if <see cref="AroundMe"/> is set.</summary>
    public long IncludeFirst { get; set; }

    public bool AroundMe { get; set; }
}

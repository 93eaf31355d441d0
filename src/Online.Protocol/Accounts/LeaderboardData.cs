namespace Faceoff.Online.Protocol.Accounts;

/// <summary>Asks for one weekly leaderboard: its top ranks, or the ranks around the player.</summary>
public sealed class LeaderboardData(string shortCode, long entryCount) : AccountRequest
{
    public string ShortCode { get; } = shortCode;

    public long EntryCount { get; } = entryCount;

    /// <summary>With <see cref="AroundMe"/>, the number of best players to list in addition to those around the player.</summary>
    public long IncludeFirst { get; set; }

    public bool AroundMe { get; set; }
}

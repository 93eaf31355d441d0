namespace Faceoff.Online.Protocol.Accounts;

/// <summary>Asks for the short codes and names of all weekly leaderboards.</summary>
public sealed class LeaderboardList : AccountRequest
{
    public override bool IsDurable => true;
}

namespace Faceoff.Online.Content;

/// <summary>The weekly leaderboards with their rewards, and the notices about them.</summary>
public sealed record Leaderboards(IReadOnlyList<Board> Boards, Notice RewardNotice, Notice LastDayNotice);

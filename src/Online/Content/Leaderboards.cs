namespace Faceoff.Online.Content;

/// <summary>The weekly boards with what their ranks win, and the notices about them.</summary>
public sealed record Leaderboards(IReadOnlyList<Board> Boards, Notice RewardNotice, Notice LastDayNotice);

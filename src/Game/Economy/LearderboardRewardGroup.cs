namespace Faceoff.GameCore.Economy;

/// <summary>The rewards for a group of ranks of a weekly leaderboard.</summary>
/// <param name="startPosition">The first rank of the group.</param>
/// <param name="endPosition">The group's last rank; -1 if it has only one.</param>
/// <param name="rewards">The rewards for each rank of the group.</param>
/// <param name="level">The number of the group, which decides on its medal; 0 for the best.</param>
public sealed record LearderboardRewardGroup(long startPosition, long endPosition, Reward[] rewards, int level)
{
    public bool Holds(long rank) => endPosition < 0 ? rank == startPosition : startPosition <= rank && rank <= endPosition;
}

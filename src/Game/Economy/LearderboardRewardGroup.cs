namespace Faceoff.GameCore.Economy;

/// <summary>The rewards for some ranks of a weekly leaderboard.</summary>
/// <param name="startPosition">The first of these ranks.</param>
/// <param name="endPosition">The last of these ranks; -1 if there is only one.</param>
/// <param name="rewards">The rewards for each of these ranks.</param>
/// <param name="level">The number of the group, which decides on its medal; 0 for the best.</param>
public sealed record LearderboardRewardGroup(long startPosition, long endPosition, Reward[] rewards, int level)
{
    public bool Holds(long rank) => endPosition < 0 ? rank == startPosition : startPosition <= rank && rank <= endPosition;
}

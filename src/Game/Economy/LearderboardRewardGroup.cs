namespace Faceoff.GameCore.Economy;

/// <summary>What some ranks of a weekly board win.</summary>
/// <param name="startPosition">The first of these ranks.</param>
/// <param name="endPosition">The last; -1 when there is only one.</param>
/// <param name="rewards">The rewards for each of these ranks.</param>
/// <param name="level">The number of the group, which decides on its medal; 0 for the best.</param>
public sealed record LearderboardRewardGroup(long startPosition, long endPosition, Reward[] rewards, int level)
{
    public bool Holds(long rank) => endPosition < 0 ? rank == startPosition : startPosition <= rank && rank <= endPosition;
}

namespace Faceoff.GameCore.Economy;

/// <summary>What some ranks of a weekly board win.</summary>
/// <param name="startPosition">The first of these ranks.</param>
/// <param name="endPosition">The last; -1 when there is only one.</param>
/// <param name="rewards">Given to each of them.</param>
/// <param name="level">0 for the best group. Its medal goes by it.</param>
public sealed record LearderboardRewardGroup(long startPosition, long endPosition, Reward[] rewards, int level)
{
    public bool Holds(long rank) => endPosition < 0 ? rank == startPosition : startPosition <= rank && rank <= endPosition;
}

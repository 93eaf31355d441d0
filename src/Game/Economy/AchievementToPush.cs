namespace Faceoff.GameCore.Economy;

/// <summary>Progress that the server doesn't know yet. It can count towards several goals.</summary>
/// <param name="achievementId">What the player has done, such as "achievement_winHand"; for a mission's progress, the mission's short code.</param>
/// <param name="additionalData">The category of the winning hand; empty if it doesn't matter.</param>
/// <param name="isProgression">Whether the new progress is added to the old. Otherwise, the new progress replaces the old.</param>
public sealed record AchievementToPush(string achievementId, string additionalData, bool isProgression)
{
    /// <summary>The id of this progress. A bundle has the id of its first progress, so that the server recognises a bundle that is sent again.</summary>
    public Guid Id { get; init; } = Guid.NewGuid();

    /// <summary>The account that has made this progress.</summary>
    public string Owner { get; init; } = "";

    public int value { get; set; }

    public void UpdateValue(int value) => this.value = isProgression ? (int)Math.Min(int.MaxValue, (long)this.value + value) : value;

    /// <summary>Whether this progress counts towards a goal.</summary>
    public bool Feeds(AchievementData goal) => goal.shortCode == achievementId ||
        (goal.shortCode.StartsWith(achievementId + "_", StringComparison.Ordinal) && (goal.hand ?? "") == additionalData);
}

namespace Faceoff.GameCore.Economy;

/// <summary>What the player has done towards some goals and the server has not been told yet.</summary>
/// <param name="achievementId">What counts, such as "achievement_winHand"; for the player's mission its whole short code.</param>
/// <param name="additionalData">The hand that has won; empty where that doesn't matter.</param>
/// <param name="isProgression">The value adds to the goals' progress; otherwise it takes its place.</param>
public sealed record AchievementToPush(string achievementId, string additionalData, bool isProgression)
{
    /// <summary>The id of the bundle that begins with this entry. An older copy of the file has the same id, and counts only once.</summary>
    public Guid Id { get; init; } = Guid.NewGuid();

    /// <summary>The account that it counts for.</summary>
    public string Owner { get; init; } = "";

    public int value { get; set; }

    public void UpdateValue(int value) => this.value = isProgression ? (int)Math.Min(int.MaxValue, (long)this.value + value) : value;

    /// <summary>Whether this progress counts towards a goal.</summary>
    public bool Feeds(AchievementData goal) => goal.shortCode == achievementId ||
        (goal.shortCode.StartsWith(achievementId + "_", StringComparison.Ordinal) && (goal.hand ?? "") == additionalData);
}

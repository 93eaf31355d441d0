/*
 * Supplies the base class with plain `AchievementData` objects, and with the prefix that
 * `CheckForMissionsProgress` puts before a mission's type.
 */
namespace Faceoff.GameCore.Economy;

/// <summary>The goals that count at all tables.</summary>
public sealed class AchievementsHelper : AbstractGenericAchievementsAndMissionsHelper<AchievementData>
{
    public override string name => "achievement";

    protected override AchievementData Make(string shortCode, string description, string achievementKey) => new(shortCode, description, achievementKey);
}

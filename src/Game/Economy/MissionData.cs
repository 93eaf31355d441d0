using System.Globalization;

namespace Faceoff.GameCore.Economy;

/// <summary>A goal that counts at one table only. The player can have one mission at a time.</summary>
public sealed class MissionData(string shortCode, string description, string achievementKey)
    : AchievementData(shortCode, description, achievementKey)
{
    private const string Table = "onTable";

    /// <summary>The number of the mission's table in the catalogue of all tables.</summary>
    public int tableNumber { get; } = int.Parse(
        shortCode.AsSpan(shortCode.LastIndexOf(Table, StringComparison.Ordinal) + Table.Length), NumberStyles.None, CultureInfo.InvariantCulture);
}

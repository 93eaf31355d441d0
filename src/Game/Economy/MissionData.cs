using System.Globalization;

namespace Faceoff.GameCore.Economy;

/// <summary>A goal at one table. The player sets out on one mission at a time.</summary>
public sealed class MissionData(string shortCode, string description, string achievementKey)
    : AchievementData(shortCode, description, achievementKey)
{
    private const string Table = "onTable";

    /// <summary>The table's place in the catalogue, from 1.</summary>
    public int tableNumber { get; } = int.Parse(
        shortCode.AsSpan(shortCode.LastIndexOf(Table, StringComparison.Ordinal) + Table.Length), NumberStyles.None, CultureInfo.InvariantCulture);
}

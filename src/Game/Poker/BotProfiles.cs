namespace Holdem;

/// <summary>How often bots fold and call, in percent, by their style and the odds. Otherwise they bet or raise.</summary>
public static class BotProfiles
{
    private static readonly string[] Columns =
    [
        "1st Threshold Percent Fold", "1st Threshold Percent Call", "2nd Threshold Percent Fold", "2nd Threshold Percent Call",
        "3rd Threshold Percent Fold", "3rd Threshold Percent Call", "4th Threshold Percent Fold", "4th Threshold Percent Call",
    ];

    /// <param name="band">How good the odds are, from 0 to 3.</param>
    public static (int Fold, int Call) Get(PlayingStyle style, int band)
    {
        var row = Profiles.Instance.Percentages[(int)style];
        return (row[2 * band], row[(2 * band) + 1]);
    }

    /// <summary>Replaces all bots' percentages of folds and calls by new ones from developers.</summary>
    public static void Update(string jsonData)
    {
        var updated = Array.ConvertAll(TuningRow.ReadAll(jsonData), static row => Array.ConvertAll(Columns, column => row.Number(column, 0, 100)));
        if (updated.Length != Enum.GetValues<PlayingStyle>().Length) throw new FormatException($"There are {updated.Length} profiles");
        Profiles.Instance.Percentages = updated;
    }

    /// <summary>The percentages of folds and calls, a row for each playing style.</summary>
    private sealed class Profiles : HxInstance<Profiles>
    {
        public int[][] Percentages { get; set; } = [.. TextTable.Load("AIProfiles").Select(static cells => Array.ConvertAll(cells[1..9], TextTable.Int))];
    }
}

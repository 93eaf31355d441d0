namespace Faceoff.Online.Economy;

/// <summary>Who stands where on a board of one week. Of two equal totals the one reached first ranks higher.</summary>
internal static class WeekRanks
{
    public const string Query =
        """
        WITH ranks AS (
            SELECT account_id, amount, ROW_NUMBER() OVER (ORDER BY amount DESC, reached_at, account_id) AS place
            FROM week_totals WHERE week = @week AND area = @Area AND table_type = @TableType AND amount > 0
        )

        """;
}

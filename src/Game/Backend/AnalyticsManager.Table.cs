namespace Faceoff.GameCore.Backend;

/// <content>What happens at a table. The analysts call it a level.</content>
public sealed partial class AnalyticsManager
{
    private double gameStartTime;
    private int _chipsSpentOnTable;

    /// <summary>The chips that the player has put into pots at the current table. Tutorials don't count.</summary>
    public int ChipsSpentOnTable
    {
        get => _chipsSpentOnTable;
        set
        {
            if (!FTUEManager.IsInTutorial) _chipsSpentOnTable = value;
        }
    }

    /// <summary>Whether the player has won a Sit&amp;Go.</summary>
    public bool SitAndGoWon { get; set; }

    private static (string, object) TableName => ("name", GameController.Instance.CurrentTableType.ToString());

    private (string, object) TableDuration => ("duration", TimeSince(gameStartTime));

    private (string, object) ChipsSpent => ("chips spent", ChipsSpentOnTable);

    private (string, object) HasWon => ("won sit & go", SitAndGoWon);

    /// <summary>The player begins to play at a table.</summary>
    public void LevelStart()
    {
        ChipsSpentOnTable = 0;
        gameStartTime = World.Current.Clock.Time;
        RecordEvent(EventCode.level_start, TableName);
    }

    /// <summary>The player has played a table to its end.</summary>
    public void LevelComplete() => RecordEvent(EventCode.level_complete, TableName, TableDuration, ChipsSpent, HasWon);

    /// <summary>The player had to leave the table.</summary>
    public void LevelFail(string reason) => RecordEvent(EventCode.level_fail, TableName, TableDuration, ChipsSpent, ("reason", reason));

    /// <summary>The player leaves a table.</summary>
    public void LevelQuit() => RecordEvent(EventCode.level_quit, TableName, TableDuration, ChipsSpent, HasWon);

    /// <summary>The player has bet all chips.</summary>
    public void AllIn(int amount) => RecordEvent(EventCode.all_in, ("amount", amount));

    public void UsedSwindlerCard(CardType cardType) => RecordEvent(EventCode.used_swindler_card, ("card", cardType.ToString()));

    public void UsedSecretCard(CardType cardType) => RecordEvent(EventCode.used_secret_card, ("card", cardType.ToString()));

    public void UsedHeroPower(CardType cardType, Hero hero) =>
        RecordEvent(EventCode.used_hero_power, ("card", cardType.ToString()), ("hero", hero.ToString()));

    /// <summary>Time-out: a player's time for a move was up.</summary>
    public void TimeOut() => RecordEvent(EventCode.time_out);

    /// <summary>Desync: this client's table differed from the master client's.</summary>
    public void Kaboom() => RecordEvent(EventCode.kaboom);

    private static string TimeFormat(double seconds) => string.Create(GameCulture.Numbers, $"{seconds:F2} sec");

    private static string TimeSince(double start) => TimeFormat(World.Current.Clock.Time - start);
}

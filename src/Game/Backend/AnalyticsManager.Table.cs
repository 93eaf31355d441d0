namespace Faceoff.GameCore.Backend;

/// <content>Events at a table, which is called a level here.</content>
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

    /// <summary>Whether the player has won a Sit&amp;Go in this run of the game.</summary>
    public bool SitAndGoWon { get; set; }

    private static (string, object) TableName => ("name", GameController.Instance.CurrentTableType.ToString());

    private (string, object) TableDuration => ("duration", TimeSince(gameStartTime));

    private (string, object) ChipsSpent => ("chips spent", ChipsSpentOnTable);

    private (string, object) HasWon => ("won sit & go", SitAndGoWon);

    /// <summary>Records that the player begins to play at a table.</summary>
    public void LevelStart()
    {
        ChipsSpentOnTable = 0;
        gameStartTime = World.Current.Clock.Time;
        RecordEvent(EventCode.level_start, TableName);
    }

    /// <summary>Records that the player has played at a table to the end.</summary>
    public void LevelComplete() => RecordEvent(EventCode.level_complete, TableName, TableDuration, ChipsSpent, HasWon);

    /// <summary>Records that the player had to leave the table.</summary>
    public void LevelFail(string reason) => RecordEvent(EventCode.level_fail, TableName, TableDuration, ChipsSpent, ("reason", reason));

    /// <summary>Records that the player leaves a table.</summary>
    public void LevelQuit() => RecordEvent(EventCode.level_quit, TableName, TableDuration, ChipsSpent, HasWon);

    /// <summary>Records that the player has gone all-in.</summary>
    public void AllIn(int amount) => RecordEvent(EventCode.all_in, ("amount", amount));

    public void UsedSwindlerCard(CardType cardType) => RecordEvent(EventCode.used_swindler_card, ("card", cardType.ToString()));

    public void UsedSecretCard(CardType cardType) => RecordEvent(EventCode.used_secret_card, ("card", cardType.ToString()));

    public void UsedHeroPower(CardType cardType, Hero hero) =>
        RecordEvent(EventCode.used_hero_power, ("card", cardType.ToString()), ("hero", hero.ToString()));

    /// <summary>Records a time-out: a player took too long for a move.</summary>
    public void TimeOut() => RecordEvent(EventCode.time_out);

    /// <summary>Records a desync: this client's table differed from the master client's.</summary>
    public void Kaboom() => RecordEvent(EventCode.kaboom);

    private static string TimeFormat(double seconds) => string.Create(GameCulture.Numbers, $"{seconds:F2} sec");

    private static string TimeSince(double start) => TimeFormat(World.Current.Clock.Time - start);
}

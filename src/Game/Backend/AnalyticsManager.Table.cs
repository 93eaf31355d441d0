namespace Faceoff.GameCore.Backend;

public sealed partial class AnalyticsManager
{
    private int _chipsSpentOnTable;
    private string tutorial = "";
    private double tutorialStartTime;

    /// <summary>The chips that the player has put into pots at the current table. Tutorials don't count.</summary>
    public int ChipsSpentOnTable
    {
        get => _chipsSpentOnTable;
        set
        {
            if (!FTUEManager.IsInTutorial) _chipsSpentOnTable = value;
        }
    }

    /// <summary>The player has come first in a Sit&amp;Go.</summary>
    public bool SitAndGoWon { get; set; }

    /// <summary>The turns at this table that ended because the time was up.</summary>
    public int NumTimeOuts { get; private set; }

    private double TutorialTime => World.Current.Clock.Time - tutorialStartTime;

    public void TimeOut() => NumTimeOuts++;

    /// <summary>The player begins to play at a table.</summary>
    public void LevelStart() => HxDebug.Log("level_start");

    /// <summary>The player leaves a table.</summary>
    public void LevelQuit() => HxDebug.LogSF("level_quit {0} chips spent, Sit&Go won: {1}", ChipsSpentOnTable, SitAndGoWon);

    public void UsedSwindlerCard(CardType cardType) => HxDebug.LogSF("used_swindler_card {0}", cardType);

    /// <summary>This client's table was not the master client's.</summary>
    public void Kaboom() => HxDebug.Log("kaboom");

    /// <summary>The player has bet all chips.</summary>
    public void AllIn(int amount) => HxDebug.LogSF("all_in {0}", amount);

    /// <summary>A lesson begins.</summary>
    public void TutorialStart(string tutorialName)
    {
        (tutorial, tutorialStartTime) = (tutorialName, World.Current.Clock.Time);
        HxDebug.LogSF("tutorial_start {0}", tutorial);
    }

    /// <summary>The player has seen the lesson to its end.</summary>
    public void TutorialComplete() => HxDebug.LogSF("tutorial_complete {0} after {1:0} s", tutorial, TutorialTime);

    /// <summary>The lesson can't go on.</summary>
    public void TutorialError(string error) => HxDebug.LogSF("tutorial_error {0} after {1:0} s: {2}", tutorial, TutorialTime, error);
}

namespace Faceoff.GameCore.Backend;

public sealed partial class AnalyticsManager
{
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
}

namespace Faceoff.GameCore.TableView;

/// <summary>The button that lets a player look at the table in the middle of a choice.</summary>
public static class ViewBoardButtonManager
{
    /// <summary>The choice is over.</summary>
    public static void HideAndReset()
    {
    }
}

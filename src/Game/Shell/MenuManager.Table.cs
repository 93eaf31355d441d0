namespace Faceoff.GameCore.Shell;

public sealed partial class MenuManager
{
    /// <summary>The table that was launched last.</summary>
    public TableData? currentTableData { get; internal set; }

    /// <summary>Sets out for a table. A tutorial builds its own.</summary>
    public void OnLaunchTable(TableData tableData)
    {
        currentTableData = tableData;
        if (!tableData.isLocalTable) MultiplayerManager.Instance.Connect(MultiplayerManager.Instance.Client!.NickName);
    }

    /// <summary>Leaves the menus for the table.</summary>
    public void OnStartingGame()
    {
        IsInMainMenu = false;
        GameController.Instance.LoadTableBackground(currentTableData!);
        GameController.Instance.StartMusicOfTable(currentTableData!.backgroundMusic);
    }

    public void ReturnToMainMenu()
    {
        IsInMainMenu = true;
        StateManager.Instance.ClearPreviousStatesAndSet(StateManager.State.MainMenu);
        NotificationCenter.Post(NotificationType.ShowInfoBar);
    }
}

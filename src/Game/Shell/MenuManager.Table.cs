namespace Faceoff.GameCore.Shell;

/// <content>The way to a table and back.</content>
public sealed partial class MenuManager
{
    /// <summary>The table that was launched last.</summary>
    public TableData? currentTableData { get; internal set; }

    /// <summary>Sets out for a table. That of a tutorial is built by the tutorial.</summary>
    public void OnLaunchTable(TableData tableData)
    {
        currentTableData = tableData;
        if (tableData.isLocalTable) return;
        if (!HasMenus)
        {
            MultiplayerManager.Instance.Connect(MultiplayerManager.Instance.Client!.NickName);
            return;
        }

        BackButtonShowHide(false);
        connectDialog.OnConnectButtonMsg();
    }

    /// <summary>The table is ready: leaves the menus for it.</summary>
    public void OnStartingGame()
    {
        IsInMainMenu = false;
        if (HasMenus)
        {
            HideMainMenu(showBackButton: false);
            heroBustManager.Hide(tryHideHeroFirst: false);
            // Somebody who went on tapping while the room was sought may be in any of them by now.
            cashAndTournamentMenu.Hide();
            gamePreferancesMenu.Hide();
            menuGround.IsActive = false;
        }

        GameController.Instance.LoadTableBackground(currentTableData!);
        GameController.Instance.StartMusicOfTable(currentTableData!.backgroundMusic);
    }

    /// <summary>The table is left, or was never reached.</summary>
    public void ReturnToMainMenu()
    {
        var wasAtTable = !IsInMainMenu;
        IsInMainMenu = true;
        if (wasAtTable) NotificationCenter.Post(NotificationType.ShowInfoBar);
        if (!HasMenus)
        {
            StateManager.Instance.ClearPreviousStatesAndSet(StateManager.State.MainMenu);
            return;
        }

        menuGround.IsActive = true;
        ShowMainMenu();
    }

    private void OnLaunchTable(Notification note) => OnLaunchTable((TableData)note.data!);
}

namespace Faceoff.GameCore.Shell;

/// <content>Joins a table, and returns to the main menu afterwards.</content>
public sealed partial class MenuManager
{
    private bool hasJoinedRoom;

    /// <summary>The table that the player chose last.</summary>
    public TableData? currentTableData { get; internal set; }

    /// <summary>Starts joining a table that the player has chosen, with this stack. Does nothing if the player is already joining a table.</summary>
    public static void LaunchTable(TableData table, int stack)
    {
        if (!MultiplayerManager.IsAway) return;
        GameController.Instance.localPlayerInitialStack = stack;
        NotificationCenter.Post(NotificationType.LaunchTable, table);
        MultiplayerManager.Instance.Stay.TakesNewSeat = true;
    }

    /// <summary>Connects to a table, unless it is that of a tutorial.</summary>
    public void OnLaunchTable(TableData tableData)
    {
        currentTableData = tableData;
        if (tableData.isLocalTable) return;
        if (!HasMenus)
        {
            MultiplayerManager.Instance.Connect(MultiplayerManager.Instance.Client!.NickName);
            return;
        }

        // After a choice on the map, the menu of areas shows the same area next time.
        GamePreferancesMenu.AreaPrefs = tableData.tableArea;
        connectDialog.OnConnectButtonMsg();
        // Hide the back button, but not if the game asks the player for a name before it connects.
        if (MultiplayerManager.Instance.IsConnecting) BackButtonShowHide(false);
    }

    /// <summary>Called when the table is ready: hides the menus.</summary>
    public void OnStartingGame()
    {
        isAtTable = true;
        if (HasMenus)
        {
            HideMainMenu(showBackButton: false);
            heroBustManager.PutMenusAway();
            heroBustManager.Hide(tryHideHeroFirst: false);
            // The player may have opened any menu while the game was looking for a room.
            MenuBase.HideAll();
            menuGround.IsActive = false;
        }

        GameController.Instance.LoadTableBackground(currentTableData!);
        GameController.Instance.Music.StartAtTable(currentTableData!.backgroundMusic);
    }

    /// <summary>Called when the player has left a table, or couldn't join one.</summary>
    public void ReturnToMainMenu()
    {
        isAtTable = false;
        // Show the menus' background before the info bar: the background holds the settings button, which appears with the info bar.
        if (HasMenus) menuGround.IsActive = true;
        // Put the info bar's counters side by side again: at a table, they form a column.
        NotificationCenter.Post(NotificationType.InfoBarDistribution, Infobar.DistributionType.Horizontal);
        // Joining a room has hidden the info bar: show it again.
        if (hasJoinedRoom) NotificationCenter.Post(NotificationType.ShowInfoBar);
        hasJoinedRoom = World.Machine.KeepsScreenOn = false;
        if (!HasMenus)
        {
            StateManager.Instance.ClearPreviousStatesAndSet(StateManager.State.MainMenu);
            return;
        }

        ShowMainMenu();
    }

    /// <summary>Hides the info bar, but not again if the player changes rooms: an info bar that is hidden twice must also be shown twice.</summary>
    private void OnLocalPlayerJoinedRoom(Notification note)
    {
        if (!hasJoinedRoom) NotificationCenter.Post(NotificationType.HideInfoBar);
        hasJoinedRoom = World.Machine.KeepsScreenOn = true;
    }

    private void OnLaunchTable(Notification note) => OnLaunchTable((TableData)note.data!);
}

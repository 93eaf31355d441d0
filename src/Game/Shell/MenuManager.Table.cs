namespace Faceoff.GameCore.Shell;

/// <content>The way to a table and back.</content>
public sealed partial class MenuManager
{
    private bool hasJoinedRoom;

    /// <summary>The table that was launched last.</summary>
    public TableData? currentTableData { get; internal set; }

    /// <summary>Leads to a table that the player has chosen. Does nothing if the player is already on the way to a table, as that one's stack counts.</summary>
    public static void LaunchTable(TableData table, int stack)
    {
        if (!MultiplayerManager.IsAway) return;
        GameController.Instance.localPlayerInitialStack = stack;
        NotificationCenter.Post(NotificationType.LaunchTable, table);
        MultiplayerManager.Instance.Stay.TakesNewSeat = true;
    }

    /// <summary>Starts the way to a table. A tutorial builds its table itself.</summary>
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
        // A player who is asked for a name first stays in the menu, and can still go back.
        if (MultiplayerManager.Instance.IsConnecting) BackButtonShowHide(false);
    }

    /// <summary>The table is ready: leaves the menus for it.</summary>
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

    /// <summary>Shows the main menu after the player has left a table, or has not reached it.</summary>
    public void ReturnToMainMenu()
    {
        isAtTable = false;
        // The menus' ground holds the settings button, which is shown together with the info bar.
        if (HasMenus) menuGround.IsActive = true;
        // The info bar may already be shown, while a counter in it is still running: lay it out for the menus.
        NotificationCenter.Post(NotificationType.InfoBarDistribution, Infobar.DistributionType.Horizontal);
        // The info bar was hidden when the player joined a room, even if no table followed.
        if (hasJoinedRoom) NotificationCenter.Post(NotificationType.ShowInfoBar);
        hasJoinedRoom = World.Machine.KeepsScreenOn = false;
        if (!HasMenus)
        {
            StateManager.Instance.ClearPreviousStatesAndSet(StateManager.State.MainMenu);
            return;
        }

        ShowMainMenu();
    }

    /// <summary>Hides the info bar, but not again if the player changes to a better room on the way: it is also shown again only once.</summary>
    private void OnLocalPlayerJoinedRoom(Notification note)
    {
        if (!hasJoinedRoom) NotificationCenter.Post(NotificationType.HideInfoBar);
        hasJoinedRoom = World.Machine.KeepsScreenOn = true;
    }

    private void OnLaunchTable(Notification note) => OnLaunchTable((TableData)note.data!);
}

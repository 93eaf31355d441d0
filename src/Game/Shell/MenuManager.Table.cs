namespace Faceoff.GameCore.Shell;

/// <content>The way to a table and back.</content>
public sealed partial class MenuManager
{
    private bool hasJoinedRoom;

    /// <summary>The table that was launched last.</summary>
    public TableData? currentTableData { get; internal set; }

    /// <summary>Leads to a table that the player has chosen. Whoever is on the way to one already has said how much to bring.</summary>
    public static void LaunchTable(TableData table, int stack)
    {
        if (!MultiplayerManager.IsAway) return;
        GameController.Instance.localPlayerInitialStack = stack;
        NotificationCenter.Post(NotificationType.LaunchTable, table);
        MultiplayerManager.Instance.Stay.TakesNewSeat = true;
    }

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

        // Whoever has picked it on the map finds its area among the stakes next time.
        GamePreferancesMenu.AreaPrefs = tableData.tableArea;
        connectDialog.OnConnectButtonMsg();
        // Whoever is asked for a name first stays where the table was picked, and may still go back.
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
            // Somebody who went on tapping while the room was sought may be in any of them by now.
            MenuBase.HideAll();
            menuGround.IsActive = false;
        }

        GameController.Instance.LoadTableBackground(currentTableData!);
        GameController.Instance.Music.StartAtTable(currentTableData!.backgroundMusic);
    }

    /// <summary>The table is left, or was never reached.</summary>
    public void ReturnToMainMenu()
    {
        isAtTable = false;
        // The button of the settings stands there, and comes with the bar.
        if (HasMenus) menuGround.IsActive = true;
        // Something may still count up in the bar, which is there already then.
        NotificationCenter.Post(NotificationType.InfoBarDistribution, Infobar.DistributionType.Horizontal);
        // Whoever joined a room has taken the bar away, also if there never was a table.
        if (hasJoinedRoom) NotificationCenter.Post(NotificationType.ShowInfoBar);
        hasJoinedRoom = World.Machine.KeepsScreenOn = false;
        if (!HasMenus)
        {
            StateManager.Instance.ClearPreviousStatesAndSet(StateManager.State.MainMenu);
            return;
        }

        ShowMainMenu();
    }

    /// <summary>Who finds a better room on the way comes into a second one, and the bar is given back only once.</summary>
    private void OnLocalPlayerJoinedRoom(Notification note)
    {
        if (!hasJoinedRoom) NotificationCenter.Post(NotificationType.HideInfoBar);
        hasJoinedRoom = World.Machine.KeepsScreenOn = true;
    }

    private void OnLaunchTable(Notification note) => OnLaunchTable((TableData)note.data!);
}

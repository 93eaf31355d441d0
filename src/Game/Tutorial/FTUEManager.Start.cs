using System.Globalization;

namespace Faceoff.GameCore.Tutorial;

/// <content>How a tutorial starts, or fails to start.</content>
public sealed partial class FTUEManager
{
    private const string TableRow = "1,A,{0},CashGame,Yes,20,50,0.25,Chips,,,1,1,{1},,,{2},{3}";

    /// <summary>Starts a tutorial. The screen has to be dark, and fades in when the table is ready.</summary>
    /// <param name="tutorialName">The name of the tutorial's script.</param>
    /// <param name="leaveTableButtonActivate">Whether the player may leave.</param>
    /// <param name="settingsButtonActivate">Whether the button for the settings is shown.</param>
    /// <param name="settingsButtonEnableCollider">Whether the settings can be opened.</param>
    /// <param name="onTutorialFinished">See the property <see cref="onTutorialFinished"/>.</param>
    public void StartTutorial(
        string tutorialName, bool leaveTableButtonActivate, bool settingsButtonActivate, bool settingsButtonEnableCollider,
        Func<string, bool>? onTutorialFinished)
    {
        // Only one tutorial can run, even if the player clicks twice.
        if (IsInTutorial) return;
        this.onTutorialFinished = onTutorialFinished;
        ParseTutorial(tutorialName, leaveTableButtonActivate, settingsButtonActivate, settingsButtonEnableCollider);
    }

    /// <summary>Reads a tutorial's script, opens the table, and runs the script. To start a tutorial, call <see cref="StartTutorial"/> instead.</summary>
    public void ParseTutorial(string tutorialName, bool leaveTableButtonActivate, bool settingsButtonActivate, bool settingsButtonEnableCollider)
    {
        HxDebug.LogSF("Loading tutorial {0}", tutorialName);
        AnalyticsManager.Instance.TutorialStart(tutorialName);
        currentTutorialData = new() { fileName = tutorialName };
        try
        {
            var script = World.Resources.Text(currentTutorialData.Path);
            HxDebug.AssertSF(script is not null, "Could not load tutorial {0}", tutorialName);
            currentTutorialData = ReadScript(tutorialName, script);
            IsInTutorial = true;
            OpenTable(currentTutorialData);
            SetTableButtons(leaveTableButtonActivate, settingsButtonActivate, settingsButtonEnableCollider);
            GatherColliders();
            EnableGameplayColliders(false);
            executeScriptCoroutineHandle = StartRoutine(ExecuteScriptCoroutine(currentTutorialData.lines));
        }
        catch (Exception fault)
        {
            Log.Exception(fault, this);
            // The table may have opened before the error: leave it, as at the end of a tutorial.
            Game.OnLeftTable();
            if (OnLeaveTable()) Game.ScreenBlockerHide(GameController.SCREEN_BLOCKER_FADE_TIME, null);
            TellOfFault(fault.Message);
        }
    }

    /// <summary>Gives the players and decks at the table the values from the script. They replace those from the normal start of a hand.</summary>
    public void ConfigurePokerTable(string[] cards, string[] actionCards)
    {
        var data = currentTutorialData!;
        foreach (var (player, slot) in Game.Table.Zip(data.players)) TutorialData.SetUp(player, slot);
        Game.Table.GetDeck().Override(cards);
        Game.Table.GetActionDeck().Override(actionCards);
        GameConstants.FACE_UP_CARDS = data.isCardsFaceUp;
    }

    private void OpenTable(TutorialData data)
    {
        var row = string.Format(
            CultureInfo.InvariantCulture, TableRow, data.NumActualPlayers, data.bigBlind, GameConstants.TUTORIAL_TABLE_BG, GameConstants.TUTORIAL_TABLE_MUSIC);
        var tableData = new TableData(row) { isLocalTable = true };
        // Announce the table before creating the bots: they get action cards only at a known table.
        NotificationCenter.Post(NotificationType.LaunchTable, tableData);
        var players = data.GetPlayers();
        Game.pokerTable = new(players, tableData, data.dealerPosition);
        MenuManager.Instance.OnStartingGame();
        Game.LaunchSinglePlayerTable(players);
        ConfigurePokerTable(data.cards, data.actionCards);
    }

    private static void TellOfFault(string fault)
    {
        AnalyticsManager.Instance.TutorialError(fault);
        ModalDialogInfo.Tell("tutorial.failed.title", "tutorial.failed.text");
    }
}

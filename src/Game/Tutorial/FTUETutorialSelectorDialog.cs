using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Tutorial;

/// <summary>Opens when a new player leaves a tutorial. The player can choose one of the next tutorials, or end them all.</summary>
public sealed class FTUETutorialSelectorDialog : Dialog
{
    /// <summary>The scripts of the tutorials, in the order in which new players play them.</summary>
    public static readonly string[] tutorialNames = ["Basics", "HandRanking", "Strategy", "Bluff", "SwindlerCards", "HeroAbilities"];

    /// <summary>The titles' keys, in the order of <see cref="tutorialNames"/>.</summary>
    public static readonly string[] tutorialLanguageKeys =
        ["tutorial.basics", "tutorial.ranking", "tutorial.strategy", "tutorial.bluff", "tutorial.swindlerCards", "tutorial.heroAbilities"];

    /// <summary>For each tutorial, whether the settings button is visible.</summary>
    public static readonly bool[] tutorialActivateSettingsButton = [false, true, false, false, false, false];

    /// <summary>A button for each tutorial, in the order of <see cref="tutorialNames"/>.</summary>
    public UiButton[] buttons { get; set; } = [];

    private static FTUEManagerMenuTutorialNewPlayer Flow => FTUEManager.Instance.newPlayerTutorial;

    /// <summary>Opens the dialog with the tutorials. Those that the player has already started can't be chosen.</summary>
    public void ShowLessons()
    {
        for (var i = 0; i < buttons.Length; i++) buttons[i].Enabled = i >= Flow.NumStartedTutorials;
        Show();
    }

    public void StartTutorial(int id)
    {
        Flow.ForceNextTutorialIndex(id);
        Leave();
    }

    public void OnQuitButton() => _ = new ModalDialogInfo(
        "leaveTable.title", "leaveTable.tutorial.text", "leaveTable.buttonLeave", onOk: () =>
        {
            Flow.QuitTutorials();
            Leave();
        });

    private void Leave()
    {
        ResetStack();
        Close();
        GameController.Instance.LeaveTable();
    }
}

using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Tutorial;

/// <summary>Opens when a new player leaves a lesson: offers the lessons still to come, and the end of them all.</summary>
public sealed class FTUETutorialSelectorDialog : Dialog
{
    /// <summary>The scripts of the lessons, in the order in which new players take them.</summary>
    public static readonly string[] tutorialNames = ["Basics", "HandRanking", "Strategy", "Bluff", "SwindlerCards", "HeroAbilities"];

    /// <summary>The keys of the lessons' titles.</summary>
    public static readonly string[] tutorialLanguageKeys =
        ["tutorial.basics", "tutorial.ranking", "tutorial.strategy", "tutorial.bluff", "tutorial.swindlerCards", "tutorial.heroAbilities"];

    /// <summary>In which lessons the settings can be seen.</summary>
    public static readonly bool[] tutorialActivateSettingsButton = [false, true, false, false, false, false];

    /// <summary>The buttons of the lessons, in the same order.</summary>
    public UiButton[] buttons { get; set; } = [];

    private static FTUEManagerMenuTutorialNewPlayer Flow => FTUEManager.Instance.newPlayerTutorial;

    /// <summary>Opens the dialog. Lessons that the player has had, or is in, can't be chosen.</summary>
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

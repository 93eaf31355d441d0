namespace Faceoff.GameCore.Tutorial;

/// <summary>The dialog with all tutorials, for a player who wants to repeat one.</summary>
public sealed class TutorialSelectorDialog : Dialog
{
    /// <summary>Starts a tutorial. After the tutorial, the dialog opens again.</summary>
    public void StartTutorial(string name) => GameController.Instance.ScreenBlockerShow(1f, GameController.SCREEN_BLOCKER_FADE_TIME, () =>
    {
        // Close the settings behind this dialog too. Otherwise they would open again.
        ResetStack();
        Close();
        FTUEManager.Instance.StartTutorial(name, true, true, true, _ =>
        {
            Show();
            return false;
        });
    });
}

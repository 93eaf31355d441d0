namespace Faceoff.GameCore.Tutorial;

/// <summary>The list of lessons, for a player who wants to take one again.</summary>
public sealed class TutorialSelectorDialog : Dialog
{
    /// <summary>Starts a lesson, and opens the dialog again after it.</summary>
    public void StartTutorial(string name) => GameController.Instance.ScreenBlockerShow(1f, GameController.SCREEN_BLOCKER_FADE_TIME, () =>
    {
        // Closes the settings below as well, or they would come back.
        ResetStack();
        Close();
        FTUEManager.Instance.StartTutorial(name, true, true, true, _ =>
        {
            Show();
            return false;
        });
    });
}

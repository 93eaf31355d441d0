namespace Faceoff.GameCore.Tutorial;

/// <summary>The lessons for whoever wants to take one again.</summary>
public sealed class TutorialSelectorDialog : Dialog
{
    /// <summary>Gives the lesson, and comes back after it.</summary>
    public void StartTutorial(string name) => GameController.Instance.ScreenBlockerShow(1f, GameController.SCREEN_BLOCKER_FADE_TIME, () =>
    {
        // The settings lie below, and would come back.
        ResetStack();
        Close();
        FTUEManager.Instance.StartTutorial(name, true, true, true, _ =>
        {
            Show();
            return false;
        });
    });
}

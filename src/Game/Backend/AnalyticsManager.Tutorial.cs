namespace Faceoff.GameCore.Backend;

/// <content>Events of tutorials.</content>
public sealed partial class AnalyticsManager
{
    private string currentTutorial = "";
    private double tutorialStartTime;

    private (string, object) TutorialId => ("tutorialId", currentTutorial);

    private (string, object) TutorialDuration => ("duration", TimeSince(tutorialStartTime));

    /// <summary>Records that a tutorial begins.</summary>
    public void TutorialStart(string tutorialName)
    {
        (currentTutorial, tutorialStartTime) = (tutorialName, World.Current.Clock.Time);
        RecordEvent(EventCode.tutorial_start, TutorialId);
    }

    /// <summary>Records that the player has finished the tutorial.</summary>
    public void TutorialComplete() => RecordEvent(EventCode.tutorial_complete, TutorialId, TutorialDuration);

    /// <summary>Records a fault that ends the tutorial.</summary>
    public void TutorialError(string error) => RecordEvent(EventCode.tutorial_error, TutorialId, TutorialDuration, ("error", error));
}

namespace Faceoff.GameCore.Backend;

/// <content>How lessons end.</content>
public sealed partial class AnalyticsManager
{
    private string currentTutorial = "";
    private double tutorialStartTime;

    private (string, object) TutorialId => ("tutorialId", currentTutorial);

    private (string, object) TutorialDuration => ("duration", TimeSince(tutorialStartTime));

    /// <summary>A lesson begins.</summary>
    public void TutorialStart(string tutorialName)
    {
        (currentTutorial, tutorialStartTime) = (tutorialName, World.Current.Clock.Time);
        RecordEvent(EventCode.tutorial_start, TutorialId);
    }

    /// <summary>The player has seen the lesson to its end.</summary>
    public void TutorialComplete() => RecordEvent(EventCode.tutorial_complete, TutorialId, TutorialDuration);

    /// <summary>The lesson can't go on.</summary>
    public void TutorialError(string error) => RecordEvent(EventCode.tutorial_error, TutorialId, TutorialDuration, ("error", error));
}

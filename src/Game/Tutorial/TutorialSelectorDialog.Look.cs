/*
 * Lays out the tutorial dialog's board, where the lessons and the intro button start tutorials
 * through the dialog.
 */
namespace Faceoff.GameCore.Tutorial;

internal sealed class TutorialSelectorDialogLook : LessonListLook<TutorialSelectorDialog>
{
    protected override StateManager.State Place => StateManager.State.DialogTutorialSelector;

    protected override void Fill(TutorialSelectorDialog dialog, SceneObject board)
    {
        Frame(board, "tutorialSelector.title", hasPaper: false);
        // The lesson's index picks the tutorial's name, so the names must keep the order of the
        // lessons.
        BuildLessons(board, lesson => dialog.StartTutorial(FTUETutorialSelectorDialog.tutorialNames[lesson]));
        Parts.Button(board, ButtonFace.Plain, "tutorial.intro", new(0f, -176f), new(384f, 80f), () => dialog.StartTutorial("Intro"), 32f);
        CloseButton(board, dialog.Close);
    }
}

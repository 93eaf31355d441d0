/*
 * Builds the tutorial selector's board and connects its lesson, quit and close buttons to the
 * dialog's methods.
 */
namespace Faceoff.GameCore.Tutorial;

internal sealed class FTUETutorialSelectorDialogLook : LessonListLook<FTUETutorialSelectorDialog>
{
    protected override StateManager.State Place => StateManager.State.DialogTutorialSelectorFTUE;

    protected override void Fill(FTUETutorialSelectorDialog dialog, SceneObject board)
    {
        Frame(board, "tutorialSelector.title", hasPaper: false);
        // `ShowLessons` enables these buttons by index, so the array must keep the order of the
        // tutorials.
        dialog.buttons = BuildLessons(board, dialog.StartTutorial);
        Parts.Button(board, ButtonFace.No, "tutorialSelector.quit", new(0f, -176f), new(384f, 80f), dialog.OnQuitButton, 32f);
        CloseButton(board, dialog.Close);
    }
}

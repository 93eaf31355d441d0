/*
 * Lets a developer type a goal's code and an amount and feed them to the game's own
 * `serverPusher`. The fields hold the input between calls of `OnDebugView`, which the constructor
 * registers. "Earn" only collects progress; "Push" asks for it to be sent.
 */
namespace Faceoff.GameCore.Economy;

/// <content>The developers' page about the goals.</content>
public sealed partial class AchievementsAndMissionsManager
{
    private string testName = "achievement_connectToFb";
    private string testIncrement = "1";
    private bool isTestProgression;

    private void OnDebugView()
    {
        var gui = World.Current.Gui;
        gui.BeginRow();
        gui.Label("Achievement Name");
        testName = gui.TextField(testName);
        gui.Label("Increment");
        testIncrement = gui.TextField(testIncrement);
        isTestProgression = gui.Toggle(isTestProgression, "Is Progression?");
        gui.EndRow();
        gui.BeginRow();
        // Text that isn't a number adds nothing.
        if (gui.Button("Earn") && int.TryParse(testIncrement, GameCulture.Numbers, out var increment))
            serverPusher.AddAchievementToPush(testName, increment, isTestProgression);
        if (gui.Button("Push")) serverPusher.PushAchievements();
        gui.EndRow();
    }
}

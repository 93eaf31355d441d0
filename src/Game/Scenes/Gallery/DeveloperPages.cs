/*
 * Switches on the debug displays through static flags and shared instances, writes a line to the
 * log for them, and sets the game's state to the main menu.
 */
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes.Gallery;

/// <summary>Developers' gallery: the developers' overlay, and debug texts over the game.</summary>
public sealed class DeveloperPages : ShellExhibit
{
    protected override void Show(UiRoot root)
    {
        DeveloperTools.AddTo(new SceneObject("Tools"));
        HUDFPS.Instance.IsVisible = true;
        HxDebug.Log("The latest line of the log");
        DebugViewManager.isShowingDebug = OnScreenDebugLog.ShowDebugGlobal = OnScreenDebugLog.ShowTTY = OnScreenDebugLog.ShowDebugWidget = true;
        StateManager.Instance.CurrentState = StateManager.State.MainMenu;
    }
}

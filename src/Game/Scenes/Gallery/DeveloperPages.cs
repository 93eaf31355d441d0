using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes.Gallery;

/// <summary>The developers' overlay with the pages that are always there, and text over the game.</summary>
public sealed class DeveloperPages : ShellExhibit
{
    protected override void Show(UiRoot root)
    {
        var tools = new SceneObject("Tools");
        tools.Add<Logger>();
        tools.Add<OnScreenDebugLog>();
        tools.Add<DebugViewManager>();
        tools.Add<HUDFPS>().IsVisible = true;
        tools.Add<DevConsoleByeBye>();
        HxDebug.Log("The latest line of the log");
        DebugViewManager.isShowingDebug = OnScreenDebugLog.ShowDebugGlobal = OnScreenDebugLog.ShowTTY = OnScreenDebugLog.ShowDebugWidget = true;
        StateManager.Instance.CurrentState = StateManager.State.MainMenu;
    }
}

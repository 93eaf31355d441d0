using Faceoff.Engine.Input;

namespace Faceoff.GameCore.UiToolkit;

/// <summary>Has another object take a click on its own as if it had been clicked itself.</summary>
public sealed class ClickForwarder : Component, IClickHandler
{
    public SceneObject target { get; set; } = null!;

    public void OnClick()
    {
        HxDebug.LogSF("FORWARDING CLICK from target: {0}", target.Name);
        target.Tell<IClickHandler, int>(0, static (handler, _) => handler.OnClick());
    }
}

using Faceoff.Engine.Input;

namespace Faceoff.GameCore.UiToolkit;

/// <summary>Passes each click on its object to another object, as if that had been clicked.</summary>
public sealed class ClickForwarder : Component, IClickHandler
{
    public SceneObject target { get; set; } = null!;

    public void OnClick()
    {
        HxDebug.LogSF("FORWARDING CLICK from target: {0}", target.Name);
        target.Tell<IClickHandler, int>(0, static (handler, _) => handler.OnClick());
    }
}

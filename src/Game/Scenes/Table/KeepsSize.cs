using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes.Table;

/// <summary>Keeps what hangs here as large on the screen as it was drawn, whatever it hangs on grows or shrinks to.</summary>
public sealed class KeepsSize : Component
{
    protected override void OnLateUpdate() => Object.LocalScale = new(UiRoot.Scale / Object.Parent!.Scale.X);
}

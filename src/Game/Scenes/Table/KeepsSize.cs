using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes.Table;

/// <summary>Keeps the size of its object on the screen while the parent is scaled.</summary>
public sealed class KeepsSize : Component
{
    protected override void OnLateUpdate() => Object.LocalScale = new(UiRoot.Scale / Object.Parent!.Scale.X);
}

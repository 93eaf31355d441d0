namespace Faceoff.GameCore.UiToolkit;

/// <summary>On its first frame, activates objects that the scene has kept inactive.</summary>
public sealed class SceneObjectInitialEnabler : Component
{
    public SceneObject[] enableOnStart { get; set; } = [];

    protected override void OnStart()
    {
        foreach (var hidden in enableOnStart) hidden.IsActive = true;
    }
}

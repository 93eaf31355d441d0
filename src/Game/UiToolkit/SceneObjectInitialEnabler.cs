namespace Faceoff.GameCore.UiToolkit;

/// <summary>Shows things that a scene keeps hidden until its first frame.</summary>
public sealed class SceneObjectInitialEnabler : Component
{
    public SceneObject[] enableOnStart { get; set; } = [];

    protected override void OnStart()
    {
        foreach (var hidden in enableOnStart) hidden.IsActive = true;
    }
}

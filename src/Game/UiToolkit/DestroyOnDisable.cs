namespace Faceoff.GameCore.UiToolkit;

/// <summary>Destroys its object as soon as this component or the object is disabled.</summary>
public sealed class DestroyOnDisable : Component
{
    protected override void OnDisable()
    {
        if (!App.isQuitting) Object.Destroy();
    }
}

namespace Faceoff.GameCore.UiToolkit;

/// <summary>Destroys its object as soon as it is hidden.</summary>
public sealed class DestroyOnDisable : Component
{
    protected override void OnDisable()
    {
        if (!App.isQuitting) Object.Destroy();
    }
}

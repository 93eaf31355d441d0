namespace Faceoff.GameCore.UiToolkit;

/// <summary>Has its object go for good as soon as it is hidden.</summary>
public sealed class DestroyOnDisable : Component
{
    protected override void OnDisable()
    {
        if (!App.isQuitting) Object.Destroy();
    }
}

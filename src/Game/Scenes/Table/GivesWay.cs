using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes.Table;

/// <summary>Shrinks its object while a text is shown in the same position.</summary>
public sealed class GivesWay : Component
{
    /// <summary>The smallest scale: an object with a collider must not have size 0.</summary>
    private const float Smallest = 0.01f;

    /// <summary>This component's object shrinks while this text is shown.</summary>
    public UiLabel Words { get; set; } = null!;

    protected override void OnLateUpdate() => Object.LocalScale = new(Words.Object.IsActive ? MathF.Max(Smallest, 1f - Words.Alpha) : 1f);
}

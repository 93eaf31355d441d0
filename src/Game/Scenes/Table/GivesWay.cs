using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes.Table;

/// <summary>Shrinks out of the way while something is said where it stands.</summary>
public sealed class GivesWay : Component
{
    /// <summary>Nothing that can be touched may have no size at all.</summary>
    private const float Smallest = 0.01f;

    /// <summary>Fades in and out with what is said.</summary>
    public UiLabel Words { get; set; } = null!;

    protected override void OnLateUpdate() => Object.LocalScale = new(Words.Object.IsActive ? MathF.Max(Smallest, 1f - Words.Alpha) : 1f);
}

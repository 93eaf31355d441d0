namespace Faceoff.Engine.Ui;

/// <summary>Marks where dragged items can be dropped, with everything below it.</summary>
public sealed class UiDropContainer : Component
{
    /// <summary>The parent for dropped items; null for this object.</summary>
    public SceneObject? ReparentTarget { get; set; }
}

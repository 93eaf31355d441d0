namespace Faceoff.Engine.Ui;

/// <summary>Marks an object on which items can be dropped. All objects below it count as well.</summary>
public sealed class UiDropContainer : Component
{
    /// <summary>The new parent of items that are dropped here; null for this object.</summary>
    public SceneObject? ReparentTarget { get; set; }
}

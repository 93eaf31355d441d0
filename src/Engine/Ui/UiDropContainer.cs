namespace Faceoff.Engine.Ui;

/// <summary>Marks where dragged items can be dropped, with everything below it.</summary>
public sealed class UiDropContainer : Component
{
    /// <summary>What dropped items are hung under; this object when there is none.</summary>
    public SceneObject? ReparentTarget { get; set; }
}

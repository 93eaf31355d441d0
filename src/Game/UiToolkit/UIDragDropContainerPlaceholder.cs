namespace Faceoff.GameCore.UiToolkit;

/// <summary>Items dropped on this component's object, or on one of the object's descendants, go to <see cref="reparentGridTarget"/>.</summary>
public sealed class UIDragDropContainerPlaceholder : Component
{
    public UIGridPlaceholder reparentGridTarget { get; set; } = null!;
}

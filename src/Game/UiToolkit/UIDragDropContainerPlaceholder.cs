namespace Faceoff.GameCore.UiToolkit;

/// <summary>Has what is dropped on its object, or on anything below that, go to a grid.</summary>
public sealed class UIDragDropContainerPlaceholder : Component
{
    public UIGridPlaceholder reparentGridTarget { get; set; } = null!;
}

namespace Faceoff.GameCore.UiToolkit;

/// <summary>Sends what is dropped on its object, or on anything below that, to a grid.</summary>
public sealed class UIDragDropContainerPlaceholder : Component
{
    public UIGridPlaceholder reparentGridTarget { get; set; } = null!;
}

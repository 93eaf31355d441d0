namespace Faceoff.GameCore.UiToolkit;

/// <summary>Sends items that are dropped on its object, or on any object below it, to a certain grid.</summary>
public sealed class UIDragDropContainerPlaceholder : Component
{
    public UIGridPlaceholder reparentGridTarget { get; set; } = null!;
}

namespace Faceoff.GameCore.UiToolkit;

/// <summary>Items that are dropped on its object, or on any object below it, go to <see cref="reparentGridTarget"/>.</summary>
public sealed class UIDragDropContainerPlaceholder : Component
{
    public UIGridPlaceholder reparentGridTarget { get; set; } = null!;
}

namespace Faceoff.GameCore.UiToolkit;

/// <summary>Items dropped on its object, or on any below it, go to <see cref="reparentGridTarget"/>.</summary>
public sealed class UIDragDropContainerPlaceholder : Component
{
    public UIGridPlaceholder reparentGridTarget { get; set; } = null!;
}

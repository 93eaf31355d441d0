namespace Faceoff.GameCore.UiToolkit;

/// <summary>Takes part in the layout of an accordion or of one of its drawers. Its object's own place is the middle of its upper edge.</summary>
public sealed class UIAccordionElement : Component
{
    public float sizeY { get; set; }

    /// <summary>The y position from which the element moves when the accordion makes room.</summary>
    internal float movesFrom { get; set; }

    /// <summary>The height that the element takes up now. For a drawer, it is that of its content while it is open, and else 0.</summary>
    public float SizeY => Object.Get<UIAccordionDrawer>()?.SizeY ?? sizeY;
}

namespace Faceoff.GameCore.UiToolkit;

/// <summary>A part of an accordion, or of one of its drawers. Its object's position is the middle of its upper edge.</summary>
public sealed class UIAccordionElement : Component
{
    public float sizeY { get; set; }

    /// <summary>The element's y position when a drawer begins to open or close.</summary>
    internal float movesFrom { get; set; }

    /// <summary>The element's current height: 0 for a closed drawer.</summary>
    public float SizeY => Object.Get<UIAccordionDrawer>()?.SizeY ?? sizeY;
}

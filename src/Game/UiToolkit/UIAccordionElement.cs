namespace Faceoff.GameCore.UiToolkit;

/// <summary>A part of an accordion, or of one of its drawers. Its object's position is the middle of its upper edge.</summary>
public sealed class UIAccordionElement : Component
{
    public float sizeY { get; set; }

    /// <summary>The y position from which the element starts to move when a drawer opens or closes.</summary>
    internal float movesFrom { get; set; }

    /// <summary>The element's current height. A drawer has the height of its content while it is open, and otherwise 0.</summary>
    public float SizeY => Object.Get<UIAccordionDrawer>()?.SizeY ?? sizeY;
}

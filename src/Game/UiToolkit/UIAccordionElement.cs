namespace Faceoff.GameCore.UiToolkit;

/// <summary>Takes part in the layout of an accordion or of one of its drawers. Its object's own place is the middle of its upper edge.</summary>
public sealed class UIAccordionElement : Component
{
    public float sizeY { get; set; }

    /// <summary>Where it stood when the accordion began to make room.</summary>
    internal float movesFrom { get; set; }

    /// <summary>The height it takes up now: a drawer's, if it is one.</summary>
    public float SizeY => Object.Get<UIAccordionDrawer>()?.SizeY ?? sizeY;
}

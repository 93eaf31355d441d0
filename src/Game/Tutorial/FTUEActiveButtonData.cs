using System.Numerics;

namespace Faceoff.GameCore.Tutorial;

/// <summary>One step of a guide through the menus: what the dealer says, and what the player has to click or drag.</summary>
/// <param name="place">The state of the interface in which this step applies.</param>
/// <param name="callout">The key of the dealer's text, without ".title" or ".text" at the end; empty if he says nothing.</param>
public sealed record FTUEActiveButtonData(StateManager.State place, string callout)
{
    /// <summary>The dealer's sound at the start of this step of the guide; empty for none.</summary>
    public string voice { get; init; } = "";

    /// <summary>Finds the object to click or drag; null while it isn't there. If a step has no such object, the dealer's panel has a button to go on.</summary>
    public Func<SceneObject?>? button { get; init; }

    /// <summary>Finds the place to which the player has to drag the object.</summary>
    public Func<SceneObject?>? dragTo { get; init; }

    /// <summary>
    /// The side of the highlighted object on which the dealer's panel appears, if there is enough space. A vector longer than 1 leaves a larger gap.
    /// </summary>
    public Vector2 callOutPosition { get; init; } = Vector2.UnitY;

    /// <summary>Tests whether the step is completed. Not needed for a step that ends when the player opens another menu or confirms the text.</summary>
    public Func<bool>? conditionEnd { get; init; }

    /// <summary>The depth of the shade, which darkens everything behind it.</summary>
    public int shadeDepth { get; init; } = FTUEManagerMenuTutorial.ShadeDepth;
}

using System.Numerics;

namespace Faceoff.GameCore.Tutorial;

/// <summary>One step of a guide through the menus: what the dealer says somewhere, and what the player is to touch there.</summary>
/// <param name="place">Where in the interface the player has to be for this step.</param>
/// <param name="callout">The key of the dealer's text, without its ending; empty when the place speaks for itself.</param>
public sealed record FTUEActiveButtonData(StateManager.State place, string callout)
{
    /// <summary>The sound with which the dealer begins; empty for none.</summary>
    public string voice { get; init; } = "";

    /// <summary>Finds the thing to touch; null while it isn't there. For a step without such a thing, the dealer's board has a button to go on.</summary>
    public Func<SceneObject?>? button { get; init; }

    /// <summary>Finds the place to which the player is to drag the thing.</summary>
    public Func<SceneObject?>? dragTo { get; init; }

    /// <summary>On which side of the thing the dealer's board stands, if there is room; a vector longer than 1 leaves more between them.</summary>
    public Vector2 callOutPosition { get; init; } = Vector2.UnitY;

    /// <summary>Whether the step is done. Steps that lead to another place need no such condition.</summary>
    public Func<bool>? conditionEnd { get; init; }

    /// <summary>The depth of the shade over all else.</summary>
    public int shadeDepth { get; init; } = FTUEManagerMenuTutorial.ShadeDepth;
}

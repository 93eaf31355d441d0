using System.Numerics;

namespace Faceoff.GameCore.Tutorial;

/// <summary>One step of a guide through the menus: what the dealer says somewhere, and what the player is to touch there.</summary>
/// <param name="place">Where in the interface the player has to be for it.</param>
/// <param name="callout">The key of what the dealer says, without its ending; empty when the place speaks for itself.</param>
public sealed record FTUEActiveButtonData(StateManager.State place, string callout)
{
    /// <summary>The line with which the dealer begins, if he has one for it.</summary>
    public string voice { get; init; } = "";

    /// <summary>Finds what can be touched; none while it isn't there. Without it, the dealer's board has a button to go on.</summary>
    public Func<SceneObject?>? button { get; init; }

    /// <summary>Finds where the player is to drag it.</summary>
    public Func<SceneObject?>? dragTo { get; init; }

    /// <summary>On which side of it the dealer's board stands, if there is room; a longer way than 1 leaves more between them.</summary>
    public Vector2 callOutPosition { get; init; } = Vector2.UnitY;

    /// <summary>Whether there is nothing left to do here. Steps that lead to another place need none.</summary>
    public Func<bool>? conditionEnd { get; init; }

    /// <summary>The darkness over all else lies here among the panels.</summary>
    public int shadeDepth { get; init; } = FTUEManagerMenuTutorial.ShadeDepth;
}

namespace Faceoff.GameCore.Economy;

/// <summary>An action card out of a pack.</summary>
/// <param name="Kind">Which.</param>
/// <param name="Gold">What the player has got in its place, who had the card already; 0 for a new one.</param>
public readonly record struct PackCard(CardType Kind, int Gold);

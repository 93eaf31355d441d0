namespace Faceoff.GameCore.Economy;

/// <summary>A card that the player can buy by itself, and its price.</summary>
public sealed record IndividualActionCardData(ActionCard actionCard, int goldPrice);

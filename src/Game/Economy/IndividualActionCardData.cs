namespace Faceoff.GameCore.Economy;

/// <summary>A single card that is for sale, and its price.</summary>
public sealed record IndividualActionCardData(ActionCard actionCard, int goldPrice);

namespace Faceoff.GameCore.Cards;

/// <summary>Gives its owner a second roll of the dice.</summary>
public abstract class LuckyCharms : SecretCard;

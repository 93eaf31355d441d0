namespace Faceoff.GameCore.Cards;

/// <summary>Stops the next action card that another player starts.</summary>
public abstract class HandCuffs : SecretCard;

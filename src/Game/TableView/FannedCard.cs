namespace Faceoff.GameCore.TableView;

/// <summary>What a card hangs on in a fan: its turn is the card's place in the arc.</summary>
public sealed class FannedCard : Component;

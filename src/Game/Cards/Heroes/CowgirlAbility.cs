namespace Faceoff.GameCore.Cards;

/// <summary>Rosa gets parcels.</summary>
public sealed class CowgirlAbility(int localSeatIndex) : HeroBaseAbilityActionCardDerived(Hero.Cowgirl, CardType.SpecialDelivery, localSeatIndex);

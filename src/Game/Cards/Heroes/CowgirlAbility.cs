namespace Faceoff.GameCore.Cards;

/// <summary>The hero Rosa gets a parcel with new action cards.</summary>
public sealed class CowgirlAbility(int localSeatIndex) : HeroBaseAbilityActionCardDerived(Hero.Cowgirl, CardType.SpecialDelivery, localSeatIndex);

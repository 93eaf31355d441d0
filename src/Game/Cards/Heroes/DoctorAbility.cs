namespace Faceoff.GameCore.Cards;

/// <summary>The Doctor's potion gives him back some shots.</summary>
public sealed class DoctorAbility(int localSeatIndex) : HeroBaseAbilityActionCardDerived(Hero.Doctor, CardType.LiquidCourage, localSeatIndex);

namespace Faceoff.GameCore.Cards;

/// <summary>The Doctor's potion is worth some shots.</summary>
public sealed class DoctorAbility(int localSeatIndex) : HeroBaseAbilityActionCardDerived(Hero.Doctor, CardType.LiquidCourage, localSeatIndex);

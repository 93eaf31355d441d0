namespace Faceoff.GameCore.Cards;

/// <summary>The Doctor's potion refunds some of the shots that his cards have cost.</summary>
public sealed class DoctorAbility(int localSeatIndex) : HeroBaseAbilityActionCardDerived(Hero.Doctor, CardType.LiquidCourage, localSeatIndex);

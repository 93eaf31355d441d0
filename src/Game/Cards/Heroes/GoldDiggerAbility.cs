namespace Faceoff.GameCore.Cards;

/// <summary>Nugget has coffee, and a new card with it.</summary>
public sealed class GoldDiggerAbility(int localSeatIndex) : HeroBaseAbilityActionCardDerived(Hero.GoldDigger, CardType.Jamoka, localSeatIndex);

namespace Faceoff.GameCore.Cards;

/// <summary>The hero Lola sees one of another player's hole cards.</summary>
public sealed class CanCanGirlAbility(int localSeatIndex) : HeroBaseAbilityActionCardDerived(Hero.CanCanGirl, CardType.Tell, localSeatIndex);

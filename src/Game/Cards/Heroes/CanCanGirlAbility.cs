namespace Faceoff.GameCore.Cards;

/// <summary>Lola glances at somebody's cards.</summary>
public sealed class CanCanGirlAbility(int localSeatIndex) : HeroBaseAbilityActionCardDerived(Hero.CanCanGirl, CardType.Tell, localSeatIndex);

namespace Faceoff.GameCore.Cards;

/// <summary>The Sheriff locks a player up, who can use neither cards nor an ability until after the next move.</summary>
public sealed class SheriffAbility(int localSeatIndex) : HeroBaseAbilityActionCardDerived(Hero.Sheriff, CardType.Hotel, localSeatIndex);

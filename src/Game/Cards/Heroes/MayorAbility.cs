namespace Faceoff.GameCore.Cards;

/// <summary>The Mayor has the cards nailed down.</summary>
public sealed class MayorAbility(int localSeatIndex) : HeroBaseAbilityActionCardDerived(Hero.Mayor, CardType.NailedDown, localSeatIndex);

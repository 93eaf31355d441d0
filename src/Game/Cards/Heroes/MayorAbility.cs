namespace Faceoff.GameCore.Cards;

/// <summary>The Mayor freezes the playing cards until the end of the betting round.</summary>
public sealed class MayorAbility(int localSeatIndex) : HeroBaseAbilityActionCardDerived(Hero.Mayor, CardType.NailedDown, localSeatIndex);

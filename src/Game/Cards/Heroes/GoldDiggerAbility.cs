namespace Faceoff.GameCore.Cards;

/// <summary>The hero Nugget chooses from three new action cards.</summary>
public sealed class GoldDiggerAbility(int localSeatIndex) : HeroBaseAbilityActionCardDerived(Hero.GoldDigger, CardType.Jamoka, localSeatIndex);

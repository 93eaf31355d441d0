namespace Faceoff.GameCore.Cards;

/// <summary>Nugget chooses from three new action cards.</summary>
public sealed class GoldDiggerAbility(int localSeatIndex) : HeroBaseAbilityActionCardDerived(Hero.GoldDigger, CardType.Jamoka, localSeatIndex);

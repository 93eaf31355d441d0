namespace Faceoff.GameCore.Cards;

/// <summary>The Hero rides off with all that he has bet.</summary>
public sealed class HeroAbility(int localSeatIndex) : HeroBaseAbilityActionCardDerived(Hero.Hero, CardType.GiddyUp, localSeatIndex);

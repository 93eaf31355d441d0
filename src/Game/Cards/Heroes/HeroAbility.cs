namespace Faceoff.GameCore.Cards;

/// <summary>The hero called "The Hero" folds, but takes back all his bets.</summary>
public sealed class HeroAbility(int localSeatIndex) : HeroBaseAbilityActionCardDerived(Hero.Hero, CardType.GiddyUp, localSeatIndex);

namespace Faceoff.GameCore.Cards;

/// <summary>The hero who is called "The Hero" folds, but takes back all chips that he has bet.</summary>
public sealed class HeroAbility(int localSeatIndex) : HeroBaseAbilityActionCardDerived(Hero.Hero, CardType.GiddyUp, localSeatIndex);

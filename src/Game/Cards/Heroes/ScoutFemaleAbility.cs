namespace Faceoff.GameCore.Cards;

/// <summary>The hero Swift Fox splits some of another player's action cards.</summary>
public sealed class ScoutFemaleAbility(int localSeatIndex) : HeroBaseAbilityActionCardDerived(Hero.ScoutFemale, CardType.Tomahawk, localSeatIndex);

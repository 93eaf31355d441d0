namespace Faceoff.GameCore.Cards;

/// <summary>Swift Fox splits other players' action cards.</summary>
public sealed class ScoutFemaleAbility(int localSeatIndex) : HeroBaseAbilityActionCardDerived(Hero.ScoutFemale, CardType.Tomahawk, localSeatIndex);

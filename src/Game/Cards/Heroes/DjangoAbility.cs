namespace Faceoff.GameCore.Cards;

/// <summary>The hero Django needs lower numbers when his dice roll, for the rest of the hand.</summary>
public sealed class DjangoAbility(int localSeatIndex) : HeroBaseAbilityActionCardDerived(Hero.Django, CardType.BeanStew, localSeatIndex);

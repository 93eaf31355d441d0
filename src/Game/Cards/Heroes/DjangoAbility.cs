namespace Faceoff.GameCore.Cards;

/// <summary>The hero Django's action cards need lower dice numbers for the rest of the hand.</summary>
public sealed class DjangoAbility(int localSeatIndex) : HeroBaseAbilityActionCardDerived(Hero.Django, CardType.BeanStew, localSeatIndex);

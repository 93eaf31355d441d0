namespace Faceoff.GameCore.Cards;

/// <summary>Django's dice need lower numbers for the rest of the hand.</summary>
public sealed class DjangoAbility(int localSeatIndex) : HeroBaseAbilityActionCardDerived(Hero.Django, CardType.BeanStew, localSeatIndex);

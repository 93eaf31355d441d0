namespace Faceoff.GameCore.Cards;

/// <summary>Django's beans bring luck with the dice.</summary>
public sealed class DjangoAbility(int localSeatIndex) : HeroBaseAbilityActionCardDerived(Hero.Django, CardType.BeanStew, localSeatIndex);

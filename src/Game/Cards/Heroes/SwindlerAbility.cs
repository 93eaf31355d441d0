namespace Faceoff.GameCore.Cards;

/// <summary>The Swindler can exchange his hole cards for one of several new hands.</summary>
public sealed class SwindlerAbility(int localSeatIndex) : HeroBaseAbilityActionCardDerived(Hero.Swindler, CardType.SleightOfHand, localSeatIndex)
{
    protected override bool StepsOnStage => true;
}

namespace Faceoff.GameCore.Cards;

/// <summary>The Swindler has another hand up his sleeve.</summary>
public sealed class SwindlerAbility(int localSeatIndex) : HeroBaseAbilityActionCardDerived(Hero.Swindler, CardType.SleightOfHand, localSeatIndex)
{
    protected override bool StepsOnStage => true;
}

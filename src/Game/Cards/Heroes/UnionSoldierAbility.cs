namespace Faceoff.GameCore.Cards;

/// <summary>The Sergeant chooses the next community card.</summary>
public sealed class UnionSoldierAbility(int localSeatIndex) : HeroBaseAbilityActionCardDerived(Hero.UnionSoldier, CardType.BullsEye, localSeatIndex)
{
    protected override bool StepsOnStage => true;
}

namespace Faceoff.GameCore.Cards;

/// <summary>The Sergeant aims at the next card.</summary>
public sealed class UnionSoldierAbility(int localSeatIndex) : HeroBaseAbilityActionCardDerived(Hero.UnionSoldier, CardType.BullsEye, localSeatIndex)
{
    protected override bool StepsOnStage => true;
}

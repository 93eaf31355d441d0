namespace Faceoff.GameCore.Cards;

/// <summary>The hero Rarivor shoots a hole into a community card, which then counts for nobody.</summary>
public sealed class RarivorAbility(int localSeatIndex) : HeroBaseAbilityActionCardDerived(Hero.Rarivor, CardType.DirtyTrick, localSeatIndex)
{
    protected override bool StepsOnStage => true;
}

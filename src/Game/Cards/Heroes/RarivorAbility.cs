namespace Faceoff.GameCore.Cards;

/// <summary>Rarivor shoots a card on the table.</summary>
public sealed class RarivorAbility(int localSeatIndex) : HeroBaseAbilityActionCardDerived(Hero.Rarivor, CardType.DirtyTrick, localSeatIndex)
{
    protected override bool StepsOnStage => true;
}

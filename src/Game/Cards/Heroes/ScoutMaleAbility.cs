namespace Faceoff.GameCore.Cards;

/// <summary>The hero Lone Hawk sees the next community cards, and can exchange one.</summary>
public sealed class ScoutMaleAbility(int localSeatIndex) : HeroBaseAbilityActionCardDerived(Hero.ScoutMale, CardType.DreamCatcher, localSeatIndex)
{
    protected override bool StepsOnStage => true;
}

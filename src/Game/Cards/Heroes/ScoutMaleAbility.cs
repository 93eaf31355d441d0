namespace Faceoff.GameCore.Cards;

/// <summary>Lone Hawk dreams of the next cards.</summary>
public sealed class ScoutMaleAbility(int localSeatIndex) : HeroBaseAbilityActionCardDerived(Hero.ScoutMale, CardType.DreamCatcher, localSeatIndex)
{
    protected override bool StepsOnStage => true;
}

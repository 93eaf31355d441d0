namespace Faceoff.GameCore.Cards;

/// <summary>The hero Six-Shot shoots community cards, which are replaced by new ones.</summary>
public sealed class GunslingerAbility(int localSeatIndex) : HeroBaseAbilityActionCardDerived(Hero.Gunslinger, CardType.Winchester, localSeatIndex)
{
    protected override bool StepsOnStage => true;
}

namespace Faceoff.GameCore.Cards;

/// <summary>Six-Shot shoots for better cards on the table.</summary>
public sealed class GunslingerAbility(int localSeatIndex) : HeroBaseAbilityActionCardDerived(Hero.Gunslinger, CardType.Winchester, localSeatIndex)
{
    protected override bool StepsOnStage => true;
}

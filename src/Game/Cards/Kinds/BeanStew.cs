using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <summary>Lowers the numbers that its owner's dice must show, for the rest of the hand.</summary>
public sealed class BeanStew : AbilityCard
{
    public override bool IsAppliedOnAnOpponent => false;

    internal override bool SuitsBot => IsOwnerToRoll;

    protected override bool HasCloseButton => false;

    protected override bool CanUseNowExtraCheck => !ExtraCheck.HasSpinPowerActive(Game.avatars[LocalSeatIndex]);

    protected override IEnumerator Play()
    {
        yield return Animate();
        Game.avatars[LocalSeatIndex].spinPower.SetSpinPowerBoost(Data.y);
        ShowAtOwner("seat.luck", Data.y, TitledChip.Dice);
        NotificationCenter.Post(NotificationType.UpdateCards);
    }
}

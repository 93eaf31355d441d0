using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <summary>Makes it harder for all other players to roll the dice: their cards need a higher number.</summary>
public sealed class HopJuice : AbilityCard
{
    public override bool IsAppliedOnAnOpponent => true;

    protected override bool HasCloseButton => false;

    protected override IEnumerator Play()
    {
        LocalAvatarAnimatedReaction("sweet");
        foreach (var player in Table)
        {
            if (player.localSeatIndex == LocalSeatIndex || player.IsFolded) continue;
            foreach (var card in player.actionCards) card.overriddenDiceValueToActivate = Math.Max(Data.y, card.MinDiceValueToActivate);
        }

        yield return Animate(static () => NotificationCenter.Post(NotificationType.UpdateCards));
        OtherAvatarsAnimatedReaction("dizzy");
    }
}

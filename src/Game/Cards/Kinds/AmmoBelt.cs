/*
 * Overrides the cost of the owner's dearer cards with Data.y, then waits before it shows the
 * result.
 */
using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <summary>Makes its owner's cards cheaper for the rest of the hand.</summary>
public sealed class AmmoBelt : AbilityCard
{
    private const float TimeToCount = 2f;

    public override bool IsAppliedOnAnOpponent => false;

    protected override bool HasCloseButton => false;

    protected override IEnumerator Play()
    {
        Game.CurrentPlayerAvatar.AppendToLog(World.Current.Localisation.Get("AmmoBelt.msg"));
        // Cheaper cards keep their cost: if Data.y were 1, a card of 3 shots would drop to 1. The
        // list also tells the last loop which cards to lift.
        var cheaper = Owner.actionCards.FindAll(card => Data.y < card.GetShots());
        foreach (var card in cheaper) card.overriddenShots = Data.y;

        yield return Wait.Seconds(TimeToCount);
        LocalAvatarAnimatedReaction("surprised");
        NotificationCenter.Post(NotificationType.UpdateCards);
        ShowAtOwner("seat.cheaper", Data.y, TitledChip.Shots);
        SimpleSoundManager.Play(CommonSounds.GUN_SHELL);
        foreach (var card in cheaper) card.view?.Lift();
    }
}

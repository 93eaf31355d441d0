/*
 * Play hands Reload to the animation, which calls it at its intermediate action, so the shots come
 * back before the dizzy reaction.
 */
using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <summary>Gives its owner back some of the shots that cards have cost.</summary>
public sealed class LiquidCourage : AbilityCard
{
    public override bool IsAppliedOnAnOpponent => false;

    protected override bool HasCloseButton => false;

    protected override bool CanUseNowExtraCheck => ExtraCheck.HasUsedSomeShots(Owner);

    protected override IEnumerator Play()
    {
        yield return Animate(Reload);
        LocalAvatarAnimatedReaction("dizzy");
    }

    private void Reload()
    {
        var before = Owner.ShotsLeft;
        // Never fills above the table's starting shots: with 4 left, Data.y of 3 and a start of 6,
        // the owner gets 6 and the chip shows 2.
        Owner.ShotsLeft = (byte)Math.Min(before + Data.y, Table.startShots);
        ShowAtOwner("seat.shots", Owner.ShotsLeft - before, TitledChip.Shots);
    }
}

using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <summary>Nails everybody's playing cards to the table until the end of the betting round: nothing can change them.</summary>
public sealed class NailedDown : AbilityCard
{
    public override bool IsAppliedOnAnOpponent => false;

    protected override bool HasCloseButton => false;

    protected override bool CanUseNowExtraCheck => !ExtraCheck.HoldmCardFrozen();

    protected override IEnumerator Play()
    {
        LocalAvatarAnimatedReaction("smile");
        yield return Animate(Freeze);
    }

    private void Freeze()
    {
        OtherAvatarsAnimatedReaction("unamused");
        Table.AreHoldemCardsFrozen = true;
    }
}

using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <summary>A laughing mask rises in the round frame (ring) around the card owner's hero, laughs, and sinks out of sight.</summary>
public sealed class PokerFaceAnimation : ActionCardAnimationBase
{
    protected override IEnumerator Steps(object? otherData)
    {
        using var mask = (PokerFaceProp)Take(PropList.Mask, default);
        mask.Position(Seat((int)otherData!));
        SimpleSoundManager.Play(PokerFaceSounds.LAUGH);
        yield return mask.ShowMask(genericAnimTime);
        yield return mask.Laugh(genericAnimTime);
        yield return mask.HideMask(genericExitTime);
    }
}

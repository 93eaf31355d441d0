using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <summary>A revolver comes up, aims at the card and fires. The card gets its hole with the shot.</summary>
public sealed class DirtyTrickAnimation : ActionCardAnimationBase
{
    private const float GunScale = 2f;

    protected override IEnumerator Steps(object? otherData)
    {
        var target = (CardView)otherData!;
        using var gun = (GunController)Take(PropList.Gun, bottomCenterOffScreen.GetWorldVirtualOffsetPosition());
        gun.Object.LocalScale *= GunScale;
        yield return gun.FireGun(target.Object.Position, InvokeNextIntermediateAction);
    }
}

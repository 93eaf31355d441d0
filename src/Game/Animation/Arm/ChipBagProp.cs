using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Animation;

/// <summary>A bag of chips. In a player's ring only what rises out of it is seen.</summary>
public sealed class ChipBagProp : ActionCardPropHelper
{
    private readonly RingMaterial ring = new();

    public UiSprite rend { get; set; } = null!;

    /// <summary>Has the ring of this player hide the bag; nobody's when it is carried.</summary>
    public void CutBy(TableAvatar? avatar)
    {
        if (avatar?.currentBust?.materialHandler is not { } handler)
        {
            rend.Cut = null;
            return;
        }

        (ring.Origin, ring.Radius, ring.Size) = (handler.ClippingOrigin, handler.ClippingRadius, handler.mainMaterial.Size);
        rend.Cut = ring;
    }

    public override void Reset()
    {
        base.Reset();
        CutBy(null);
    }
}

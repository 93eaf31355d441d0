using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Animation;

/// <summary>A thing that can be in a player's ring, which hides of it what it hides of the hero.</summary>
public abstract class RingProp : ActionCardPropHelper
{
    private readonly RingMaterial ring = new();

    public UiSprite rend { get; set; } = null!;

    /// <summary>Has the ring of this player hide the thing; nobody's when it is carried.</summary>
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

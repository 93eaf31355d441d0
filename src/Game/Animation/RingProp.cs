using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Animation;

/// <summary>A prop that can be inside a hero's round frame (ring). Parts of the prop below the frame are hidden.</summary>
public abstract class RingProp : ActionCardPropHelper
{
    private readonly RingMaterial ring = new();

    public UiSprite rend { get; set; } = null!;

    /// <summary>Hides the parts of the prop below this player's ring; null for a prop in no ring.</summary>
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

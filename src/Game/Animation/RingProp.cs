using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Animation;

/// <summary>A prop that can be inside the ring around a hero. The ring hides the parts of the prop beyond the ring's edge.</summary>
public abstract class RingProp : ActionCardPropHelper
{
    private readonly RingMaterial ring = new();

    public UiSprite rend { get; set; } = null!;

    /// <summary>Lets the ring around this player's hero hide the parts of the prop beyond the ring's edge; null for a prop outside all rings.</summary>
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

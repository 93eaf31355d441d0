using System.Numerics;

namespace Faceoff.GameCore.TableOverlays;

/// <summary>Hides the parts of a bust that are outside its ring. The clipping is updated on request, or in every frame while the ring itself moves.</summary>
public sealed class AlignBustMaterialHandler
{
    private AlignBust alignBust = null!;

    /// <summary>The ring that clips the bust and everything that the hero wears or holds.</summary>
    public RingMaterial mainMaterial { get; private set; } = null!;

    /// <summary>Whether to adapt the bust's clipping to the ring once, at the end of this frame.</summary>
    public bool isMaterialUpdate { get; set; } = true;

    /// <summary>Whether to update the bust's clipping in every frame, as the ring that clips the bust may move.</summary>
    public bool forcePerFrameMaterialUpdate { get; set; }

    /// <summary>The clipping radius that <see cref="ResetClippingRadius"/> restores, in interface units for a ring at scale 1.</summary>
    public float InitClippingRadius { get; set; }

    public Vector3 ClippingOrigin
    {
        get => mainMaterial.Origin;
        set => MaterialUpdate(value);
    }

    public float ClippingRadius
    {
        get => mainMaterial.Radius;
        set
        {
            mainMaterial.Radius = value;
            MaterialUpdate(alignBust.GetOriginPosition);
        }
    }

    public void Init(AlignBust bust)
    {
        alignBust = bust;
        var picture = bust.Object.GetInChildren<BustPicture>(includeInactive: true);
        HxDebug.Assert(picture is not null, "Main material is null :/");
        mainMaterial = picture.Ring;
        InitClippingRadius = mainMaterial.Radius;
    }

    public void ResetClippingRadius() => ClippingRadius = InitClippingRadius;

    public void MaterialUpdate(Vector3 origin) => (mainMaterial.Origin, mainMaterial.Size) = (origin, alignBust.RingSize);

    public void OnLateUpdate()
    {
        if (isMaterialUpdate || forcePerFrameMaterialUpdate) MaterialUpdate(alignBust.GetOriginPosition);
        isMaterialUpdate = false;
    }
}

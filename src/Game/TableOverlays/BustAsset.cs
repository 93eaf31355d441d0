using Faceoff.Engine.Drawing;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.TableOverlays;

/// <summary>A picture that a hero wears or holds: a scarf before the mouth. The ring cuts it off like the hero.</summary>
public sealed class BustAsset : UiTexture
{
    private readonly Geometry uncut = new();
    private int shownRing;
    private int shownPlace;

    /// <summary>None while nobody wears it.</summary>
    public RingMaterial? Ring { get; set; }

    protected override void OnLateUpdate()
    {
        base.OnLateUpdate();
        if (Ring is null || (Ring.Version == shownRing && Object.PoseVersion == shownPlace)) return;
        (shownRing, shownPlace) = (Ring.Version, Object.PoseVersion);
        MarkChanged();
    }

    protected override void Fill(Geometry shape)
    {
        if (Ring is null)
        {
            base.Fill(shape);
            return;
        }

        uncut.Clear();
        uncut.Density = shape.Density;
        base.Fill(uncut);
        Ring.Cut(shape, uncut, Object.ToWorld);
        shape.IsUnfinished = uncut.IsUnfinished;
    }
}

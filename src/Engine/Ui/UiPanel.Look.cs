using System.Numerics;
using System.Runtime.InteropServices;
using Faceoff.Engine.Drawing;

namespace Faceoff.Engine.Ui;

/// <content>
/// How the panel fades its widgets and cuts them off at its edges, as do its parent panels. Widgets keep their finished triangles until
/// <see cref="LookVersion"/> changes.
/// </content>
public sealed partial class UiPanel
{
    private readonly List<Plane> cuts = [];
    private readonly List<PanelMask> masks = [];
    private long refreshedIn = -1;
    private int aboveVersion = -1;
    private int poseVersion = -1;
    private bool lookIsOld = true;
    private float alpha = 1f;
    private UiClip clip;
    private Surface? mask;
    private Vector2 clipCenter;
    private Vector2 clipOffset;

    public float Alpha
    {
        get => alpha;
        set => Change(ref alpha, Math.Clamp(value, 0f, 1f));
    }

    public UiClip Clip
    {
        get => clip;
        set => Change(ref clip, value);
    }

    /// <summary>The picture whose alpha decides what is visible if <see cref="Clip"/> is <see cref="UiClip.Mask"/>.</summary>
    public Surface? Mask
    {
        get => mask;
        set => Change(ref mask, value);
    }

    /// <summary>The centre of the panel's rectangle, without <see cref="ClipOffset"/>.</summary>
    public Vector2 ClipCenter
    {
        get => clipCenter;
        set => Change(ref clipCenter, value);
    }

    /// <summary>
    /// The offset of the panel's rectangle from <see cref="ClipCenter"/>. If the panel scrolls, the rectangle is its visible area: the panel moves with its
    /// content, and the rectangle moves back by as much, so that it stands still on the screen.
    /// </summary>
    public Vector2 ClipOffset
    {
        get => clipOffset;
        set => Change(ref clipOffset, value);
    }

    public override Vector2 LocalMin => clipCenter + clipOffset - Size / 2f;

    /// <summary>The alpha of this panel multiplied by that of all parent panels.</summary>
    internal float FinalAlpha { get; private set; }

    /// <summary>Increases whenever the panel's widgets have to be faded or clipped again.</summary>
    internal int LookVersion { get; private set; }

    /// <summary>Widgets are only visible on the positive side of all these planes.</summary>
    internal ReadOnlySpan<Plane> Cuts => CollectionsMarshal.AsSpan(cuts);

    /// <summary>The masks of this panel and of all parent panels.</summary>
    internal ReadOnlySpan<PanelMask> Masks => CollectionsMarshal.AsSpan(masks);

    /// <summary>Returns whether a point in the world lies within the clipping rectangles of this panel and its parent panels.</summary>
    public bool IsVisible(Vector3 point)
    {
        RefreshLook();
        foreach (ref readonly var cut in Cuts)
        {
            if (Plane.DotCoordinate(cut, point) < 0f) return false;
        }

        return true;
    }

    /// <summary>Makes all widgets compute their place on the screen again.</summary>
    internal void MarkLookOld() => lookIsOld = true;

    protected override void OnResized() => lookIsOld = true;

    private void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        lookIsOld = true;
    }

    private void RefreshLook()
    {
        if (refreshedIn == World.Clock.Frame && !lookIsOld && poseVersion == Object.PoseVersion) return;
        refreshedIn = World.Clock.Frame;
        Above?.RefreshLook();
        var version = Above?.LookVersion ?? 0;
        var moved = clip != UiClip.None && poseVersion != Object.PoseVersion;
        poseVersion = Object.PoseVersion;
        if (!lookIsOld && !moved && aboveVersion == version) return;
        lookIsOld = false;
        aboveVersion = version;
        LookVersion++;

        FinalAlpha = alpha * (Above?.FinalAlpha ?? 1f);
        cuts.Clear();
        masks.Clear();
        if (Above is not null)
        {
            cuts.AddRange(Above.Cuts);
            masks.AddRange(Above.Masks);
        }

        if (clip != UiClip.None) AddClip();
    }

    private void AddClip()
    {
        // A panel that is seen from the side, or shrunk to nothing, shows nothing.
        if (!Matrix4x4.Invert(Object.ToWorld, out var toLocal))
        {
            FinalAlpha = 0f;
            return;
        }

        var x = new Plane(toLocal.M11, toLocal.M21, toLocal.M31, toLocal.M41);
        var y = new Plane(toLocal.M12, toLocal.M22, toLocal.M32, toLocal.M42);
        var (min, max) = (LocalMin, LocalMax);
        if (clip == UiClip.Rect)
        {
            cuts.Add(x with { D = x.D - min.X });
            cuts.Add(new(-x.Normal, max.X - x.D));
            cuts.Add(y with { D = y.D - min.Y });
            cuts.Add(new(-y.Normal, max.Y - y.D));
        }
        else if (mask is not null)
        {
            masks.Add(new(mask, new(x.Normal / Width, (x.D - min.X) / Width), new(-y.Normal / Height, (max.Y - y.D) / Height)));
        }
    }
}

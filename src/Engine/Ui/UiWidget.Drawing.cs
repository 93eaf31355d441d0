using System.Numerics;
using Faceoff.Engine.Drawing;

namespace Faceoff.Engine.Ui;

/// <content>Keeps the triangles of the widget, and makes new ones only when something has changed.</content>
public abstract partial class UiWidget
{
    /// <summary>While a widget grows, its drawing is stretched up to this factor before a sharper one is made.</summary>
    private const float CoarsestGrowth = 2f;

    /// <summary>Two sizes count as the same if their ratio differs from 1 by less than this.</summary>
    private const float SameSize = 0.002f;

    private readonly Geometry shape = new() { Density = 0f };
    private readonly Geometry placed = new();
    private Geometry? uncut;
    private MaskLayers? masks;
    private int cutVersion;
    private bool shapeIsOld = true;
    private bool placeIsOld = true;
    private bool awaitsRest;
    private bool isMoving;
    private int placedPose;
    private int placedLook;
    private float density;

    /// <summary>The real time at which the widget was last placed on the screen, in seconds; null if it has been invisible since.</summary>
    private double? placedAt;

    /// <summary>Pixels on the screen for each of the widget's units, at its current size.</summary>
    protected float SharpDensity
    {
        get
        {
            ref readonly var toWorld = ref Object.ToWorld;
            var scale = MathF.Max(new Vector3(toWorld.M11, toWorld.M12, toWorld.M13).Length(), new Vector3(toWorld.M21, toWorld.M22, toWorld.M23).Length());
            return scale * World.Stage.PixelsPerUnit;
        }
    }

    /// <summary>Rebuilds the widget's triangles in the next frame.</summary>
    public void MarkChanged() => shapeIsOld = true;

    /// <summary>Returns whether the point lies within the area that the widget covered in the last frame. A label without text covers nothing.</summary>
    internal bool IsSeenAt(Vector3 point)
    {
        if (alpha <= 0f) return false;
        var (min, max) = (new Vector3(float.PositiveInfinity), new Vector3(float.NegativeInfinity));
        foreach (var index in placed.Indices)
        {
            var corner = placed.Vertices[index].Position;
            (min, max) = (Vector3.Min(min, corner), Vector3.Max(max, corner));
        }

        return new UiBounds(min.AsVector2(), max.AsVector2()).Holds(point);
    }

    internal void Draw(DrawList picture, UiPanel panel)
    {
        if (alpha <= 0f)
        {
            placedAt = null;
            return;
        }

        if (!CanWait(panel)) Refresh(panel);
        picture.Append(placed);
    }

    /// <summary>
    /// Returns whether the widget can keep its triangles in this frame: neither the widget nor its panel has moved, and its <see cref="Pace"/> requires no new
    /// picture yet.
    /// </summary>
    private bool CanWait(UiPanel panel) =>
        Pace != Pace.Quick && Clock.RealTime - placedAt < ((int)Pace - 0.5) / World.Machine.Screen.FrameRate &&
        placedPose == Object.PoseVersion && placedLook == panel.LookVersion;

    private void Refresh(UiPanel panel)
    {
        var hasMoved = placeIsOld || placedPose != Object.PoseVersion || placedLook != panel.LookVersion;
        if (hasMoved) Measure();
        else if (awaitsRest) Sharpen();
        if (HasNewLook() | HasNewCut(hasMoved) || shapeIsOld || shape.IsUnfinished) MakeShape();
        var wasMoving = isMoving;
        isMoving = placedPose != Object.PoseVersion;
        if (hasMoved || placeIsOld)
        {
            // Don't align a moving widget with the screen's pixels: it would jump.
            var glides = wasMoving && isMoving;
            awaitsRest |= glides;
            World.Stage.NoteMotion(Pace);
            placeIsOld = false;
            placedPose = Object.PoseVersion;
            placedLook = panel.LookVersion;
            placedAt = Clock.RealTime;
            World.Stage.Placement.Place(shape, placed, glides ? Object.ToWorld : World.Stage.OnPixels(Object.ToWorld), alpha * panel.FinalAlpha, panel, ref masks);
            if (cut is not null) World.Stage.Placement.Cut(placed, cut.Edges);
        }
    }

    /// <summary>
    /// Frees the pictures of a hidden widget, so that they don't fill the graphics card. They are restored when the widget is shown again.
    /// </summary>
    internal void ForgetPictures()
    {
        uncut?.ForgetPictures();
        if (shape.ForgetPictures()) MarkChanged();
        if (placed.ForgetPictures()) placeIsOld = true;
    }

    /// <summary>Returns whether the triangles are outdated although <see cref="MarkChanged"/> wasn't called.</summary>
    protected virtual bool HasNewLook() => false;

    /// <summary>Writes the widget's triangles in its own coordinates, in the colour <see cref="Tint"/>.</summary>
    protected abstract void Fill(Geometry shape);

    /// <summary>
    /// Finds out how large the widget appears on the screen. While it grows or shrinks, it keeps its drawing, unless that would look coarse.
    /// </summary>
    private void Measure()
    {
        density = IsPassing ? UiRoot.Scale * World.Stage.PixelsPerUnit : SharpDensity;
        if (shape.Density == 0f || density > shape.Density * CoarsestGrowth)
        {
            shape.Density = MathF.Max(density, UiRoot.Scale * World.Stage.PixelsPerUnit);
            shapeIsOld = true;
        }

        awaitsRest = density > 0f && MathF.Abs(density / shape.Density - 1f) > SameSize;
    }

    private void Sharpen()
    {
        awaitsRest = false;
        placeIsOld = true;
        if (MathF.Abs(density / shape.Density - 1f) <= SameSize) return;
        shape.Density = density;
        shapeIsOld = true;
    }

    private void MakeShape()
    {
        shapeIsOld = false;
        placeIsOld = true;
        shape.Clear();
        try
        {
            if (cut is null) Fill(shape);
            else FillCut(cut);
        }
        catch (Exception exception)
        {
            Log.Exception(exception, this);
        }
    }

    private void FillCut(UiCut cut)
    {
        uncut ??= new();
        uncut.Clear();
        uncut.Density = shape.Density;
        Fill(uncut);
        cut.Apply(shape, uncut, Object.ToWorld);
        shape.IsUnfinished = uncut.IsUnfinished;
    }

    private bool HasNewCut(bool hasMoved)
    {
        if (cut is null || (!hasMoved && cutVersion == cut.Version)) return false;
        cutVersion = cut.Version;
        return true;
    }
}

using System.Numerics;
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Ui;
using Faceoff.GameCore.TableOverlays.Busts;

namespace Faceoff.GameCore.TableOverlays;

/// <summary>The picture of a hero's head and upper body, assembled from parts that worker threads paint.</summary>
public sealed class BustPicture : UiWidget
{
    /// <summary>The smallest visible move of a hero's part, such as the hat, in pixels.</summary>
    private const float Seen = 0.4f;

    // Speeds of the hero's movement, in pixels a second. Below these speeds, the hero is redrawn less often.
    private const float SlowSpeed = 25f, EasySpeed = 100f;

    private readonly float[] ownWeights = new float[FaceRig.WeightCount];
    private readonly float[] weights = new float[FaceRig.WeightCount];
    private readonly float[] controls = new float[FaceControls.Count];
    private BustPose pose = new() { Pupil = 1f, Rest = 1f };

    /// <summary>The pose of the last frame. The picture may still show an earlier pose.</summary>
    private BustPose latest;

    private FacePicture? face, nextFace;
    private int shownWeights = -1;

    /// <summary>Pixels per unit of the drawings; infinite before the first picture, so that every move counts as visible.</summary>
    private float density = float.PositiveInfinity;

    public BustPicture() => Cut = Ring;

    /// <summary>The ring that clips the hero.</summary>
    public RingMaterial Ring { get; } = new() { Radius = BustFrame.RingRadius };

    internal HeroLook Look { get; set; } = null!;

    /// <summary>Shows a new pose, if it looks different from the current one.</summary>
    internal void Show(in BustPose newPose, BustAnimator animator)
    {
        var hasNewFace = animator.Version != shownWeights;
        var speed = newPose.DistanceTo(latest, Look) * density / Clock.UnscaledDelta;
        Pace = speed < SlowSpeed && !hasNewFace ? Pace.Slow : speed < EasySpeed ? Pace.Easy : Pace.Quick;
        latest = newPose;
        var isStill = newPose.DistanceTo(pose, Look) * density < Seen;
        if (isStill && !hasNewFace) return;
        // If only the face has changed, keep the old pose: then only the face is painted.
        if (!isStill) pose = newPose;
        shownWeights = animator.Version;
        animator.Weights.CopyTo(ownWeights);
        MarkChanged();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        face?.Rest();
    }

    protected override void OnDestroy()
    {
        face?.Dispose();
        nextFace?.Dispose();
    }

    protected override void Fill(Geometry shape)
    {
        if (shape.Density <= 0f) return;
        if (HeroShelf.Find(Look) is not { } sheets)
        {
            shape.IsUnfinished = true;
            return;
        }

        MixFace();
        density = shape.Density * BustFrame.Scale;
        var isFaceFinal = ShowFace(sheets.Art, density * Look.Head.Scale);
        new BustDrawing(shape, sheets, face!, pose, controls, density, Tint.Premultiplied()).Draw();
        shape.IsUnfinished |= !isFaceFinal;
    }

    /// <summary>Shows the hero's new face. While this face is still being painted, keeps the old one and returns false.</summary>
    private bool ShowFace(HeroArt art, float density)
    {
        var eyes = Vector2.Clamp(pose.Gaze + Look.Eyes.Glance, -Vector2.One, Vector2.One);
        var now = new FacePose(pose.HeadYaw, pose.Pitch, eyes, pose.Pupil);
        face ??= new(art, density, World.Resources.Studio);
        if (face.Density == density) return face.Show(now, weights, controls);

        if (nextFace?.Density != density)
        {
            nextFace?.Dispose();
            nextFace = new(art, density, World.Resources.Studio);
        }

        if (!nextFace.Show(now, weights, controls)) return false;
        face.Dispose();
        (face, nextFace) = (nextFace, null);
        return true;
    }

    /// <summary>Adds the character's natural expression to the current one, and calculates how far the parts of the face move.</summary>
    private void MixFace()
    {
        for (var i = 0; i < weights.Length; i++) weights[i] = Math.Clamp(Look.RestOf(i) * pose.Rest + ownWeights[i] / 100f, 0f, 1f);
        FaceRig.Current.Control(weights, controls);
    }
}

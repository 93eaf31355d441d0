using System.Numerics;
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Ui;
using Faceoff.GameCore.TableOverlays.Busts;

namespace Faceoff.GameCore.TableOverlays;

/// <summary>
/// What is seen of a bust. Its parts are painted on worker threads, once for each angle, and then only moved; of the face, mouth, eyes, nose
/// and brows are painted anew when they change. It stands upright whichever way the bust is turned: the turn is in the picture.
/// </summary>
public sealed class BustPicture : UiWidget
{
    /// <summary>Nobody sees a part move by fewer pixels.</summary>
    private const float Seen = 0.4f;

    // In pixels a second: who moves no faster looks as smooth with fewer frames.
    private const float SlowSpeed = 25f, EasySpeed = 100f;

    private readonly float[] ownWeights = new float[FaceRig.WeightCount];
    private readonly float[] weights = new float[FaceRig.WeightCount];
    private readonly float[] controls = new float[FaceControls.Count];
    private BustPose pose = new() { Pupil = 1f, Rest = 1f };

    /// <summary>That of the last frame, which the one that shows may be a little behind.</summary>
    private BustPose latest;

    private FacePicture? face, nextFace;
    private int shownWeights = -1;

    /// <summary>Pixels for each of the drawings' units; the first pose counts before anybody knows.</summary>
    private float density = float.PositiveInfinity;

    public BustPicture() => Cut = Ring;

    /// <summary>Where the ring cuts the bust off.</summary>
    public RingMaterial Ring { get; } = new() { Radius = BustFrame.RingRadius };

    internal HeroLook Look { get; set; } = null!;

    /// <summary>Takes the pose of this frame, if anybody can tell it from the one that shows.</summary>
    internal void Show(in BustPose newPose, BustAnimator animator)
    {
        var hasNewFace = animator.Version != shownWeights;
        var speed = newPose.DistanceTo(latest, Look) * density / Clock.UnscaledDelta;
        Pace = speed < SlowSpeed && !hasNewFace ? Pace.Slow : speed < EasySpeed ? Pace.Easy : Pace.Quick;
        latest = newPose;
        var isStill = newPose.DistanceTo(pose, Look) * density < Seen;
        if (isStill && !hasNewFace) return;
        // For a blink, nothing but the face is painted.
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

    /// <summary>Brings the face up to date. One of another size takes the old one's place only when it is ready.</summary>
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

    /// <summary>Adds the face that the character has by nature, and finds out what all of it moves.</summary>
    private void MixFace()
    {
        for (var i = 0; i < weights.Length; i++) weights[i] = Math.Clamp(Look.RestOf(i) * pose.Rest + ownWeights[i] / 100f, 0f, 1f);
        FaceRig.Current.Control(weights, controls);
    }
}

using System.Numerics;
using Faceoff.Engine.Drawing;
using SkiaSharp;

namespace Faceoff.GameCore.TableOverlays.Busts;

/// <summary>A picture of a face's moving part (eyes, brows, nose and mouth) at one moment.</summary>
internal sealed class PaintedFace(int width, int height, int stripCount) : IDisposable
{
    private readonly Easel easel = new(new(width, height));
    private readonly float[] weights = new float[FaceRig.WeightCount];
    private FacePose pose;

    public Surface Picture => easel.Picture;

    /// <summary>For each layer of the face, the rectangle around its painted pixels.</summary>
    public PixelBox[] Inks { get; } = new PixelBox[stripCount];

    /// <summary>Stores the pose and the weights of the next face to paint.</summary>
    public void Take(in FacePose newPose, ReadOnlySpan<float> newWeights)
    {
        pose = newPose;
        newWeights.CopyTo(weights);
    }

    public void Paint(Action<SKCanvas> draw) => easel.Paint(draw);

    /// <summary>Whether this face looks the same as another one.</summary>
    /// <param name="other">The pose of the other face.</param>
    /// <param name="otherWeights">The weights that shape the other face, such as "smile".</param>
    /// <param name="seenTurn">The least turn of the head that can be seen, in degrees.</param>
    /// <param name="seenGlance">The least change of the gaze that can be seen.</param>
    public bool IsLike(in FacePose other, ReadOnlySpan<float> otherWeights, float seenTurn, float seenGlance)
    {
        if (MathF.Abs(pose.Yaw - other.Yaw) > seenTurn || MathF.Abs(pose.Pitch - other.Pitch) > seenTurn || pose.Pupil != other.Pupil) return false;
        if (Vector2.DistanceSquared(pose.Gaze, other.Gaze) > seenGlance * seenGlance) return false;
        for (var i = 0; i < weights.Length; i++)
        {
            if (MathF.Abs(weights[i] - otherWeights[i]) > 0.01f) return false;
        }

        return true;
    }

    public void Dispose() => easel.Dispose();
}

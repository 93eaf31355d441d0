using Faceoff.GameCore.TableOverlays.Busts;

namespace Faceoff.GameCore.TableOverlays;

/// <summary>Plays a hero's facial animations. They change the twenty weights that shape the face, and move the head and the eyes.</summary>
public sealed class BustAnimator : Component
{
    private readonly float[] weights = new float[FaceRig.WeightCount];
    private readonly float[] resting = new float[FaceRig.WeightCount];
    private FaceClip? clip;
    private float time, length;

    /// <summary>Whether no facial animation plays.</summary>
    public bool IsIdle => clip is null;

    /// <summary>The weights that shape the face, each from 0 to 100.</summary>
    internal ReadOnlySpan<float> Weights => weights;

    internal FaceMove Move { get; private set; } = FaceMove.None;

    /// <summary>A number that increases whenever the shape of the face changes.</summary>
    internal int Version { get; private set; }

    /// <param name="animation">The name of the facial animation.</param>
    /// <param name="seconds">The least number of seconds that the animation lasts.</param>
    public void Play(string animation, float seconds)
    {
        clip = FaceRig.Current.Clip(animation);
        (time, length) = (0f, MathF.Max(seconds, clip?.Length ?? 0f));
        if (clip is null) HxDebug.LogErrorSF("No hero can look '{0}'", animation);
    }

    public void SetWeight(AlignBust.BlendShapes shape, float weight)
    {
        if (weights[(int)shape] == weight) return;
        weights[(int)shape] = weight;
        Version++;
    }

    /// <summary>Sets a weight that shapes the face while no facial animation plays.</summary>
    public void SetRestingWeight(AlignBust.BlendShapes shape, float weight)
    {
        resting[(int)shape] = weight;
        if (IsIdle) SetWeight(shape, weight);
    }

    protected override void OnUpdate()
    {
        if (clip is null) return;
        time += Clock.Delta;
        if (time >= length)
        {
            Rest();
            return;
        }

        Move = clip.At(time, length, resting, weights);
        Version++;
    }

    /// <summary>Ends the facial animation: this component is disabled while other code, such as a blink, moves the face.</summary>
    protected override void OnDisable()
    {
        if (clip is not null) Rest();
    }

    private void Rest()
    {
        clip = null;
        Move = FaceMove.None;
        resting.CopyTo(weights);
        Version++;
    }
}

using Faceoff.GameCore.TableOverlays.Busts;

namespace Faceoff.GameCore.TableOverlays;

/// <summary>Plays a hero's face animations: it holds the twenty weights of the face, and what a clip does to head and eyes.</summary>
public sealed class BustAnimator : Component
{
    private readonly float[] weights = new float[FaceRig.WeightCount];
    private readonly float[] resting = new float[FaceRig.WeightCount];
    private FaceClip? clip;
    private float time, length;

    /// <summary>Whether no face animation plays.</summary>
    public bool IsIdle => clip is null;

    /// <summary>The weights, 0 to 100.</summary>
    internal ReadOnlySpan<float> Weights => weights;

    internal FaceMove Move { get; private set; } = FaceMove.None;

    /// <summary>Counts up with every change of a weight.</summary>
    internal int Version { get; private set; }

    /// <param name="animation">The name of the face.</param>
    /// <param name="seconds">The least length in seconds.</param>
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

    /// <summary>Sets a weight for all times when no face animation plays.</summary>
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

    /// <summary>Goes back to the resting face, from which other code then moves it.</summary>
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

using System.Numerics;
using System.Text.Json;

namespace Faceoff.GameCore.TableOverlays.Busts;

/// <summary>One facial animation. The face takes on a pose, holds it with small moves, and relaxes.</summary>
internal sealed class FaceClip
{
    private readonly (AlignBust.BlendShapes Shape, float Weight)[] weights;
    private readonly (AlignBust.BlendShapes Shape, float Size, float Speed)[] trembles;
    private readonly Vector3 head;
    private readonly Vector2 gaze;
    private readonly float pupil;
    private readonly (float Size, float Speed) headYaw, pitch, tilt, circle;

    public FaceClip(JsonElement clip)
    {
        Length = clip.GetProperty("len").GetSingle();
        weights = [.. clip.GetProperty("weights").EnumerateObject().Select(static pair => (Enum.Parse<AlignBust.BlendShapes>(pair.Name), pair.Value.GetSingle()))];
        head = new(Number("head_yaw", 0f), Number("pitch", 0f), Number("tilt", 0f));
        pupil = Number("pupil", 1f);
        if (clip.TryGetProperty("gaze", out var eyes)) gaze = new(eyes[0].GetSingle(), eyes[1].GetSingle());

        var moves = clip.TryGetProperty("move", out var move)
            ? move.EnumerateObject().ToDictionary(static pair => pair.Name, static pair => (pair.Value[0].GetSingle(), pair.Value[1].GetSingle()))
            : [];
        moves.Remove("head_yaw", out headYaw);
        moves.Remove("pitch", out pitch);
        moves.Remove("tilt", out tilt);
        moves.Remove("circle", out circle);
        trembles = [.. moves.Select(static pair => (Enum.Parse<AlignBust.BlendShapes>(pair.Key), pair.Value.Item1, pair.Value.Item2))];

        float Number(string name, float otherwise) => clip.TryGetProperty(name, out var value) ? value.GetSingle() : otherwise;
    }

    /// <summary>The length of the animation in seconds, unless <see cref="BustAnimator.Play"/> asks for a longer one.</summary>
    public float Length { get; }

    /// <summary>Calculates the face at one moment of the animation, and returns how head and eyes move.</summary>
    /// <param name="seconds">Seconds since the animation began.</param>
    /// <param name="length">How many seconds the whole animation lasts.</param>
    /// <param name="resting">The weights of the face's blend shapes before and after the animation.</param>
    /// <param name="into">Receives the new weights of the face's blend shapes, 0 to 100.</param>
    public FaceMove At(float seconds, float length, ReadOnlySpan<float> resting, Span<float> into)
    {
        var hold = Smooth(seconds / 0.22f) * Smooth((length - seconds) / 0.3f);
        var swing = hold - 0.35f * MathF.Sin(MathF.PI * Math.Clamp(seconds / 0.14f, 0f, 1f));
        for (var i = 0; i < into.Length; i++) into[i] = resting[i] * (1f - hold);
        foreach (var (shape, weight) in weights) into[(int)shape] += weight * hold;
        foreach (var (shape, size, speed) in trembles) into[(int)shape] = Math.Clamp(into[(int)shape] + Wave(size, speed), 0f, 100f);

        var turned = swing * head + new Vector3(Wave(headYaw.Size, headYaw.Speed), Wave(pitch.Size, pitch.Speed), Wave(tilt.Size, tilt.Speed));
        var (sin, cos) = MathF.SinCos(MathF.Tau * circle.Speed * seconds);
        var eyes = circle.Size > 0f ? circle.Size * new Vector2(cos, sin) : gaze;
        return new(turned.X, turned.Y, turned.Z, eyes * hold, float.Lerp(1f, pupil, hold), 1f - 0.8f * hold);

        float Wave(float size, float speed) => size * hold * MathF.Sin(MathF.Tau * speed * seconds);
    }

    private static float Smooth(float x)
    {
        x = Math.Clamp(x, 0f, 1f);
        return x * x * (3f - 2f * x);
    }
}

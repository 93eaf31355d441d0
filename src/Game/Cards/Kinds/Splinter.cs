using System.Numerics;

namespace Faceoff.GameCore.Cards;

/// <summary>A piece of the exploded barrel, which flies off with a trail behind it, turns, and falls off the table.</summary>
/// <param name="place">The object that holds the trail and the wood.</param>
/// <param name="trail">The trail, which points back to where the piece comes from.</param>
/// <param name="wood">The sprite of the piece.</param>
/// <param name="way">The direction in which the piece flies, in radians.</param>
/// <param name="spin">How fast the piece turns, in radians a second.</param>
public sealed class Splinter(SceneObject place, SceneObject trail, SceneObject wood, float way, float spin)
{
    private const float Gravity = 900f;
    private const float TrailTime = 0.5f;

    private readonly Vector2 start = new(MathF.Cos(way) * 640f, (MathF.Sin(way) + 1f) * 416f);

    public bool IsShown
    {
        set => place.IsActive = value;
    }

    /// <summary>Moves the piece of the barrel to its position at the given time, in seconds since the explosion.</summary>
    public void Fly(float time)
    {
        var fall = new Vector2(0f, -Gravity * time);
        place.LocalPosition = new((start + fall) * time, 0f);
        var speed = start + (2f * fall);
        trail.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.Atan2(speed.Y, speed.X));
        trail.LocalScale = new(MathF.Max(0f, 1f - (time / TrailTime)), 1f, 1f);
        wood.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, time * spin);
    }
}

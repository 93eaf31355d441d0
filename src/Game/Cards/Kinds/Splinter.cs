using System.Numerics;

namespace Faceoff.GameCore.Cards;

/// <summary>A piece of the barrel that flies off, turning, before its trail, and falls off the table.</summary>
/// <param name="place">Holds the other two.</param>
/// <param name="trail">Points back to where it comes from.</param>
/// <param name="wood">What is left of the barrel.</param>
/// <param name="way">Where it flies, as an angle.</param>
/// <param name="spin">How fast it turns.</param>
public sealed class Splinter(SceneObject place, SceneObject trail, SceneObject wood, float way, float spin)
{
    private const float Gravity = 900f;
    private const float TrailTime = 0.5f;

    private readonly Vector2 start = new(MathF.Cos(way) * 640f, (MathF.Sin(way) + 1f) * 416f);

    public bool IsShown
    {
        set => place.IsActive = value;
    }

    /// <summary>Shows it where it is after some seconds.</summary>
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

using System.Numerics;
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Ui;

namespace Faceoff.Engine.Effects;

/// <summary>
/// Lets something fall, bounce and tumble: a barrel, and the splinters it leaves. Only for the eye; nothing in the rules may wait for where
/// it lands. Bodies pass through each other.
/// </summary>
public sealed class RigidBody : Component
{
    /// <summary>World units a second, gained each second.</summary>
    private const float Gravity = 9.81f;

    /// <summary>Slower than this, a body that touches the ground stays there.</summary>
    private const float LeastBounce = 0.4f;

    /// <summary>The part of speed and spin along the ground that is left after touching it.</summary>
    private const float Grip = 0.6f;

    /// <summary>How far below a ground the middle of something flat still counts as lying on it.</summary>
    private const float Tolerance = 0.001f;

    /// <summary>Degrees a second of tumbling for each world unit a second of an explosion's push.</summary>
    private const float Tumble = 150f;

    /// <summary>Degrees a second that it gains in each step on the ground while it stands on a corner.</summary>
    private const float Weight = 240f;

    private UiWidget? shown;
    private bool isKinematic;

    /// <summary>World units a second.</summary>
    public Vector3 Velocity { get; set; }

    /// <summary>Degrees a second about the world's axes.</summary>
    public Vector3 Spin { get; set; }

    /// <summary>Heavier things are thrown less far.</summary>
    public float Mass { get; set; } = 1f;

    /// <summary>The part of the speed with which it comes back from the ground.</summary>
    public float Bounciness { get; set; } = 0.35f;

    /// <summary>Whether the ground holds it.</summary>
    public bool DetectsCollisions { get; set; } = true;

    /// <summary>Whether others move it, and nothing here does.</summary>
    public bool IsKinematic
    {
        get => isKinematic;
        set
        {
            isKinematic = value;
            if (value) Stop();
        }
    }

    private Bounds Room => shown?.WorldBounds ?? new(Object.Position, Object.Position);

    /// <summary>Throws it away from a point, the farther the nearer it is.</summary>
    /// <param name="force">The speed it would get right there at a mass of 1.</param>
    /// <param name="center">In world units.</param>
    /// <param name="radius">Where the force ends.</param>
    public void AddExplosion(float force, Vector3 center, float radius)
    {
        var away = Room.Center - center;
        var distance = away.Length();
        if (isKinematic || distance >= radius) return;
        var direction = distance > 0f ? away / distance : Vector3.UnitY;
        var push = force * (1f - distance / radius) / Mass;
        Velocity += direction * push;
        var random = World.Random;
        Spin += (new Vector3(random.NextSingle(), random.NextSingle(), random.NextSingle()) * 2f - Vector3.One) * push * Tumble;
    }

    protected internal override void OnCreate() => shown = Object.GetInChildren<UiWidget>(includeInactive: true);

    protected internal override void OnDisable() => Stop();

    protected internal override void OnFixedUpdate()
    {
        if (isKinematic) return;
        var room = Room;
        Velocity -= new Vector3(0f, Gravity * Clock.FixedDelta, 0f);
        var move = Velocity * Clock.FixedDelta;
        if (DetectsCollisions && GroundUnder(room.Center.Y, room.Min.Y + move.Y) is { } height)
        {
            move.Y = height - room.Min.Y;
            Velocity *= new Vector3(Grip, Velocity.Y < -LeastBounce ? -Bounciness : 0f, Grip);
            Spin = Spin * Grip + Topple();
        }

        var place = Object.Position;
        if (Spin.LengthSquared() > 1f)
        {
            var turn = Angles.ToRotation(Spin * Clock.FixedDelta);
            place = room.Center + Vector3.Transform(place - room.Center, turn);
            Object.Rotation = Quaternion.Normalize(turn * Object.Rotation);
        }

        // What lies still must not count as moved.
        if (Vector3.DistanceSquared(place + move, Object.Position) > 1e-10f) Object.Position = place + move;
    }

    private void Stop() => (Velocity, Spin) = (Vector3.Zero, Vector3.Zero);

    /// <summary>The spin that lays it flat: on a broad side rather than on end, unless it stands straight.</summary>
    private Vector3 Topple()
    {
        if (shown is null) return Vector3.Zero;
        var size = shown.LocalBounds.Size * Object.Scale;
        var (upright, best) = (Vector3.UnitY, 0f);
        for (var axis = 0; axis < 3; axis++)
        {
            var side = Vector3.Zero;
            side[axis] = 1f;
            side = Vector3.Transform(side, Object.Rotation);
            var ease = MathF.Abs(side.Y) / MathF.Max(size[axis], 0.001f);
            if (ease > best) (upright, best) = (side * MathF.Sign(side.Y), ease);
        }

        return Vector3.Cross(upright, Vector3.UnitY) * Weight;
    }

    /// <summary>The highest ground between the middle of the body and where its underside would get to.</summary>
    private float? GroundUnder(float middle, float underside)
    {
        float? highest = null;
        foreach (var ground in World.Grounds)
        {
            var height = ground.Object.Position.Y;
            if (height <= middle + Tolerance && height >= underside && !(height < highest)) highest = height;
        }

        return highest;
    }
}

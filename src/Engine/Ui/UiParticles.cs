using System.Numerics;
using Faceoff.Engine.Art;
using Faceoff.Engine.Drawing;

namespace Faceoff.Engine.Ui;

/// <summary>
/// A swarm of small pictures that fly apart, fall and fade: sparks, smoke, confetti. It plays once, or goes on until it is stopped; particles
/// that are in the air live on. They fly in their object's space, and so move and grow with the object.
/// </summary>
public sealed class UiParticles : UiWidget
{
    private Particle[] swarm = [];
    private int alive;
    private float time;
    private float due;
    private Vector3 lastPlace;

    /// <summary>What each particle looks like.</summary>
    public Sprite? Sprite { get; set; }

    /// <summary>Each new particle has one of these colours by chance.</summary>
    public Color32[] Colors { get; set; } = [Color32.White];

    /// <summary>
    /// The colour of a particle over its life, from 0 to 1, transparency included. Without it, particles keep their first colour and fade at
    /// the end.
    /// </summary>
    public ColorCurve? ColorOverLife { get; set; }

    /// <summary>The most particles there can be at once.</summary>
    public int Capacity { get; set; } = 40;

    /// <summary>How many particles set out at the start.</summary>
    public int Burst { get; set; }

    /// <summary>How many more particles set out each second.</summary>
    public float Rate { get; set; }

    /// <summary>For how many seconds particles set out.</summary>
    public float Duration { get; set; } = 1f;

    public bool IsLooping { get; set; }

    /// <summary>Whether the swarm starts by itself whenever it is switched on.</summary>
    public bool PlaysAtOnce { get; set; }

    /// <summary>Whether particles set out by themselves while the swarm plays. If not, its time runs all the same.</summary>
    public bool IsEmitting { get; set; } = true;

    /// <summary>The radius of the disc from which particles set out. At 0 they come from anywhere in the widget's rectangle.</summary>
    public float Radius { get; set; }

    /// <summary>Whether particles in the air stay behind when the object moves on, as the smoke of a fuse does.</summary>
    public bool LeavesTrail { get; set; }

    /// <summary>The shortest and the longest life, in seconds.</summary>
    public Vector2 Life { get; set; } = new(0.5f, 1f);

    /// <summary>The lowest and the highest speed at the start, in units a second.</summary>
    public Vector2 Speed { get; set; } = new(50f, 100f);

    /// <summary>Between which directions particles set out, in degrees: 0 is to the right, 90 up.</summary>
    public Vector2 Direction { get; set; } = new(0f, 360f);

    /// <summary>Added to the speed every second.</summary>
    public Vector2 Pull { get; set; }

    /// <summary>The part of the speed that is left after a second.</summary>
    public float Glide { get; set; } = 1f;

    /// <summary>The size at the start and at the end, along the longer side.</summary>
    public Vector2 Growth { get; set; } = new(16f, 0f);

    /// <summary>The fastest turn of a particle, either way, in degrees a second.</summary>
    public float Spin { get; set; }

    /// <summary>Whether the swarm's time runs. Particles can be in the air for longer.</summary>
    public bool IsPlaying { get; private set; }

    /// <summary>How many are in the air.</summary>
    public int Count => alive;

    /// <summary>Starts from the beginning. What is still in the air lives on.</summary>
    public void Play() => (IsPlaying, time, due) = (true, 0f, Burst);

    /// <summary>Sends out no more.</summary>
    public void Stop() => IsPlaying = false;

    /// <summary>Takes away what is in the air.</summary>
    public void Clear()
    {
        alive = 0;
        MarkChanged();
    }

    /// <summary>Sends out this many particles at once, playing or not, as far as <see cref="Capacity"/> allows.</summary>
    public void Emit(int count)
    {
        if (swarm.Length != Capacity) Array.Resize(ref swarm, Capacity);
        alive = Math.Min(alive, Capacity);
        if (alive == 0) lastPlace = Object.Position;
        for (; count > 0 && alive < Capacity; count--) swarm[alive++] = New();
        MarkChanged();
    }

    protected internal override void OnEnable()
    {
        base.OnEnable();
        lastPlace = Object.Position;
        if (PlaysAtOnce) Play();
    }

    protected internal override void OnUpdate()
    {
        if (!IsPlaying && alive == 0) return;
        var delta = Clock.Delta;
        var glide = MathF.Pow(Glide, delta);
        var shift = LeavesTrail ? Object.ToLocalDirection(lastPlace - Object.Position) : Vector3.Zero;
        lastPlace = Object.Position;
        for (var i = alive - 1; i >= 0; i--)
        {
            swarm[i].Place += new Vector2(shift.X, shift.Y);
            if (!swarm[i].Move(delta, Pull, glide)) swarm[i] = swarm[--alive];
        }

        if (IsPlaying) SendOut(delta);
        MarkChanged();
    }

    protected internal override void OnDisable()
    {
        (IsPlaying, alive) = (false, 0);
        base.OnDisable();
    }

    protected override void Fill(Geometry shape)
    {
        if (Sprite is null) return;
        var proportions = Sprite.Size / MathF.Max(Sprite.Size.X, Sprite.Size.Y);
        for (var i = 0; i < alive; i++)
        {
            ref readonly var one = ref swarm[i];
            var part = one.Age / one.Life;
            var drawn = shape.Vertices.Length;
            var color = ColorOverLife?.At(part) ?? one.Color.WithAlpha(MathF.Min(1f, (1f - part) * 3f));
            Sprite.Draw(shape, Box.Around(one.Place, proportions * float.Lerp(Growth.X, Growth.Y, part)), color, new(IsPassing: true));
            if (one.Angle == 0f) continue;
            var turn = Matrix3x2.CreateRotation(one.Angle, one.Place);
            foreach (ref var corner in shape.Vertices[drawn..])
            {
                corner.Position = new(Vector2.Transform(new(corner.Position.X, corner.Position.Y), turn), 0f);
            }
        }
    }

    private float Between(Vector2 range) => float.Lerp(range.X, range.Y, World.Random.NextSingle());

    private void SendOut(float delta)
    {
        time += delta;
        due = IsEmitting ? due + Rate * delta : 0f;
        Emit((int)due);
        due %= 1f;
        if (time >= Duration && !IsLooping) IsPlaying = false;
    }

    private Particle New()
    {
        var (sin, cos) = MathF.SinCos(Between(Direction) * MathF.PI / 180f);
        return new()
        {
            Place = Start(),
            Speed = new Vector2(cos, sin) * Between(Speed),
            Life = Between(Life),
            Turn = Between(new(-Spin, Spin)) * MathF.PI / 180f,
            Color = Colors[World.Random.Next(Colors.Length)],
        };
    }

    private Vector2 Start()
    {
        if (Radius <= 0f) return LocalMin + new Vector2(World.Random.NextSingle(), World.Random.NextSingle()) * Size;
        var (sin, cos) = MathF.SinCos(World.Random.NextSingle() * MathF.Tau);
        return new Vector2(cos, sin) * Radius * MathF.Sqrt(World.Random.NextSingle());
    }

    private struct Particle
    {
        public Vector2 Place, Speed;
        public float Age, Life, Angle, Turn;
        public Color32 Color;

        /// <returns>False when its life is over.</returns>
        public bool Move(float delta, Vector2 pull, float glide)
        {
            Age += delta;
            Speed = (Speed + pull * delta) * glide;
            Place += Speed * delta;
            Angle += Turn * delta;
            return Age < Life;
        }
    }
}

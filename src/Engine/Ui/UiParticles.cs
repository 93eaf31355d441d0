using System.Numerics;
using Faceoff.Engine.Art;
using Faceoff.Engine.Drawing;

namespace Faceoff.Engine.Ui;

/// <summary>
/// Many small pictures that fly apart, fall and fade: sparks, smoke, confetti. New particles appear for some time, or until the effect is stopped.
/// Each of them stays until the end of its life. They move and grow with the object.
/// </summary>
public sealed class UiParticles : UiWidget
{
    private Particle[] swarm = [];
    private int alive;
    private float time;
    private float due;
    private Vector3 lastPlace;

    /// <summary>The picture of each particle.</summary>
    public Sprite? Sprite { get; set; }

    /// <summary>Each new particle gets one of these colours at random.</summary>
    public Color32[] Colors { get; set; } = [Color32.White];

    /// <summary>
    /// The colour and opacity of a particle during its life, which lasts from 0 to 1. If this is null, particles keep their first colour and fade at
    /// the end.
    /// </summary>
    public ColorCurve? ColorOverLife { get; set; }

    /// <summary>The most particles there can be at once.</summary>
    public int Capacity { get; set; } = 40;

    /// <summary>How many particles appear at the start.</summary>
    public int Burst { get; set; }

    /// <summary>How many particles appear per second after the <see cref="Burst"/>.</summary>
    public float Rate { get; set; }

    /// <summary>For how many seconds new particles appear.</summary>
    public float Duration { get; set; } = 1f;

    public bool IsLooping { get; set; }

    /// <summary>Whether the effect starts by itself whenever it is enabled.</summary>
    public bool PlaysAtOnce { get; set; }

    /// <summary>Whether new particles appear while the effect plays. If not, the time of the effect still runs.</summary>
    public bool IsEmitting { get; set; } = true;

    /// <summary>The radius of the disc on which particles appear. At 0, they appear anywhere in the widget's rectangle.</summary>
    public float Radius { get; set; }

    /// <summary>Whether flying particles stay behind when the object moves, like the smoke of a fuse.</summary>
    public bool LeavesTrail { get; set; }

    /// <summary>The shortest and the longest life of a particle, in seconds.</summary>
    public Vector2 Life { get; set; } = new(0.5f, 1f);

    /// <summary>The lowest and the highest speed of a new particle, in units per second.</summary>
    public Vector2 Speed { get; set; } = new(50f, 100f);

    /// <summary>The range of directions of new particles, in degrees: 0 is right, 90 up.</summary>
    public Vector2 Direction { get; set; } = new(0f, 360f);

    /// <summary>A particle's change of speed per second, such as by gravity.</summary>
    public Vector2 Pull { get; set; }

    /// <summary>The part of its speed that a particle still has after a second.</summary>
    public float Glide { get; set; } = 1f;

    /// <summary>The length of a particle's longer side at the start and at the end of its life.</summary>
    public Vector2 Growth { get; set; } = new(16f, 0f);

    /// <summary>The highest speed of turning, either way, in degrees per second.</summary>
    public float Spin { get; set; }

    /// <summary>Whether the effect still plays. Particles can fly for longer than that.</summary>
    public bool IsPlaying { get; private set; }

    /// <summary>The number of particles that exist now.</summary>
    public int Count => alive;

    /// <summary>Starts the effect from the beginning. Particles that are already flying stay.</summary>
    public void Play() => (IsPlaying, time, due) = (true, 0f, Burst);

    /// <summary>Ends the effect: no more particles appear.</summary>
    public void Stop() => IsPlaying = false;

    /// <summary>Removes all particles at once.</summary>
    public void Clear()
    {
        alive = 0;
        MarkChanged();
    }

    /// <summary>Adds this many particles now, as far as <see cref="Capacity"/> allows.</summary>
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

        /// <returns>False if the particle's life is over.</returns>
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

namespace Faceoff.GameCore.Scenes.Menu;

/// <summary>Moves hanging objects as if there were a light wind: lamps and signs swing, and lines of flags get longer and shorter.</summary>
public sealed class Draught : Component
{
    private const float Seconds = 4.5f;

    /// <summary>Objects at this distance from each other swing in opposite directions.</summary>
    private const float Gust = 500f;

    /// <summary>How far the object swings to each side, in degrees.</summary>
    public float Degrees { get; set; }

    /// <summary>How much longer and shorter the wind makes a line of flags, as a part of its length.</summary>
    public float Billow { get; set; }

    protected override void OnUpdate()
    {
        var wave = MathF.Sin(((float)(Clock.Time / Seconds % 1d) + (Object.LocalPosition.X / Gust / 2f)) * MathF.Tau);
        Object.LocalAngles = new(0f, 0f, Degrees * wave);
        Object.LocalScale = new(1f, 1f + (Billow * wave), 1f);
    }
}

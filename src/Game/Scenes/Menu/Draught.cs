namespace Faceoff.GameCore.Scenes.Menu;

/// <summary>Moves hanging things in a draught: lamps and signs swing about their object's place, and flags that are tied at both ends billow.</summary>
public sealed class Draught : Component
{
    private const float Seconds = 4.5f;

    /// <summary>Neighbours this far apart swing the opposite way.</summary>
    private const float Gust = 500f;

    /// <summary>How far it swings to either side.</summary>
    public float Degrees { get; set; }

    /// <summary>How much longer and shorter it gets, as a part of its length.</summary>
    public float Billow { get; set; }

    protected override void OnUpdate()
    {
        var wave = MathF.Sin(((float)(Clock.Time / Seconds % 1d) + (Object.LocalPosition.X / Gust / 2f)) * MathF.Tau);
        Object.LocalAngles = new(0f, 0f, Degrees * wave);
        Object.LocalScale = new(1f, 1f + (Billow * wave), 1f);
    }
}

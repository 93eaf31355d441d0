namespace Faceoff.GameCore.Scenes.Table;

/// <summary>Rotates its object at a constant speed, such as the rays of light behind a card.</summary>
public sealed class Turns : Component
{
    public float DegreesPerSecond { get; set; } = 30f;

    protected override void OnUpdate() => Object.LocalAngles = new(0f, 0f, (float)(Clock.Time * DegreesPerSecond % 360d));
}

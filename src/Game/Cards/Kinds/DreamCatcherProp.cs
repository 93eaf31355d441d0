namespace Faceoff.GameCore.Cards;

/// <summary>A dream catcher that sways. Its feathers follow a moment later.</summary>
public sealed class DreamCatcherProp : ActionCardPropHelper
{
    private const float SwaySpeed = 1.7f;
    private const float SwayAngle = 4f;
    private const float FeatherAngle = 11f;
    private const float FeatherLag = 0.7f;

    /// <summary>The hoop with its feathers.</summary>
    public SceneObject dreamCatcher { get; set; } = null!;

    public SceneObject[] feathers { get; set; } = [];

    protected override void OnUpdate()
    {
        var phase = (float)Clock.Time * SwaySpeed;
        dreamCatcher.LocalAngles = new(0f, 0f, SwayAngle * MathF.Sin(phase));
        for (var i = 0; i < feathers.Length; i++) feathers[i].LocalAngles = new(0f, 0f, FeatherAngle * MathF.Sin(phase - FeatherLag - (i * FeatherLag / 2f)));
    }
}

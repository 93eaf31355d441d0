using System.Numerics;
using Faceoff.Engine.Ui;
using Faceoff.GameCore.Scenes.Table;

namespace Faceoff.GameCore.Animation;

/// <summary>Draws the shadow of an object that flies or falls over the table.</summary>
public class ShadowCaster : Component
{
    private static SceneObject? shadowContainer;

    private Vector3 lastPos = new(float.NaN);

    /// <summary>The slant of the light that casts shadows, in degrees; 0 is from above.</summary>
    public static float Angle { get; set; } = 45f;

    public string shadowSpr { get; set; } = "chip-shadow";

    /// <summary>The shadow's size where the object touches the ground, in interface units.</summary>
    public Vector2 size { get; set; } = new(140f, 60f);

    /// <summary>The height of the ground in the world.</summary>
    public float groundY { get; set; }

    /// <summary>How dark the shadow is where the object touches the ground.</summary>
    public float intensity { get; set; } = 1f;

    protected UiSprite Shadow { get; private set; } = null!;

    private static SceneObject Container =>
        shadowContainer is { IsOfThisRun: true }
            ? shadowContainer
            : shadowContainer = TableParts.Panel(ActionCardsAnimationManager.Instance.Object, "ShadowsContainer", TableParts.PropShadows).Object;

    public float GetDistanceFromGround(float yPos) => Math.Max(yPos - groundY, 0f);

    protected override void OnCreate()
    {
        Shadow = Parts.Sprite(Container, shadowSpr, default, size);
        Shadow.Object.Name = "Shadow_" + Object.Name;
    }

    protected override void OnEnable() => Shadow.Object.IsActive = true;

    protected override void OnLateUpdate()
    {
        if (Object.Position == lastPos) return;
        lastPos = Object.Position;
        Follow(lastPos);
    }

    protected override void OnDisable()
    {
        if (Shadow.Object.IsAlive) Shadow.Object.IsActive = false;
    }

    /// <summary>Updates the shadow: the higher the object, the larger, paler and farther away.</summary>
    protected virtual void Follow(Vector3 place)
    {
        var height = GetDistanceFromGround(place.Y);
        var spread = (height + 1f) * Object.LocalScale.X;
        var slide = height * MathF.Tan(float.DegreesToRadians(Angle));
        Shadow.Object.Position = new(place.X + slide, Math.Min(place.Y, groundY), place.Z);
        (Shadow.Size, Shadow.Alpha) = (size * spread, intensity / spread);
    }
}

using System.Numerics;
using Faceoff.Engine.Ui;
using Faceoff.GameCore.Scenes.Table;

namespace Faceoff.GameCore.Cards;

/// <summary>The horse on which a hero rides off, in a cloud of dust. Dispose removes the horse.</summary>
public sealed class Horse : IDisposable
{
    private const float Size = 1.7f;
    private const float NodAngle = 7f;

    /// <summary>The offset from the riding hero to the lower end of the horse's neck, where the picture of the horse ends.</summary>
    private static readonly Vector3 BeforeRider = new(-0.56f, -0.17f, 0f);

    private readonly UiPanel panel = TableParts.Panel(ActionCardsAnimationManager.Instance.Object, "Horse", TableParts.Stage + 1);
    private readonly SceneObject neck;

    public Horse()
    {
        neck = Parts.Hinged(panel.Object, "horse", default).Object.Parent!;
        neck.LocalScale = new(Size);
        EffectTemplates.Swarm(Parts.At(panel.Object, "Hooves", new(330f, 70f)), "Dust", "blast-smoke", static dust =>
        {
            (dust.Rate, dust.Life, dust.Speed, dust.Direction) = (22f, new(0.5f, 1f), new(20f, 90f), new(20f, 100f));
            (dust.Growth, dust.Spin, dust.LeavesTrail, dust.Duration) = (new(60f, 120f), 60f, true, 3f);
            (dust.Colors, dust.PlaysAtOnce) = ([new(232, 200, 152), new(206, 168, 118)], true);
        });
        panel.Object.SetLayerOfAll(Layer.UI);
        panel.Object.IsActive = false;
    }

    /// <summary>Shows the horse, and moves it along with its rider.</summary>
    /// <param name="rider">The riding hero's position, in world coordinates.</param>
    /// <param name="leap">How high the horse is in its leap, from 0 to 1.</param>
    public void Carry(Vector3 rider, float leap)
    {
        panel.Object.IsActive = true;
        panel.Object.Position = rider + (BeforeRider * ScaleToFitOnDifferentAspectRatios.SmallerAspectRatioScaleFactor);
        neck.LocalAngles = new(0f, 0f, NodAngle * (0.5f - leap));
    }

    public void Dispose()
    {
        if (panel.IsAlive) panel.Object.Destroy();
    }
}

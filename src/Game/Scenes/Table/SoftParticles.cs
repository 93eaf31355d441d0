/*
 * Builds a panel with a swarm of coloured stars, and adds a VFXControl to the root once they
 * exist.
 */
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes.Table;

/// <summary>Builds the stars that rise behind the winner of a hand.</summary>
public sealed class SoftParticles : Prefab
{
    /// <summary>
    /// Just above the five community cards, which take the depths 0 to 4, and below the chips at 8
    /// and the seats at 20, so the stars don't cover those.
    /// </summary>
    private const int Depth = 5;

    public override string Path => VFXManager.COLLISION_SOFT_PARTICLES;

    protected override void Build(SceneObject root)
    {
        root.Add<UiPanel>(static panel => panel.Depth = Depth);
        EffectTemplates.Swarm(root, "Stars", "spark", static stars =>
        {
            (stars.Size, stars.Burst, stars.Rate, stars.Duration) = (new(60f), 26, 22f, 3f);
            (stars.Life, stars.Speed, stars.Growth) = (new(0.7f, 1.6f), new(80f, 330f), new(26f, 6f));
            (stars.Glide, stars.Pull, stars.Spin) = (0.25f, new(0f, -60f), 220f);
            stars.Colors = [Color32.Parse("F5CF78"), Color32.Parse("FFF4D8"), Color32.Parse("E57C4A"), Color32.Parse("8FD08A")];
        });
        root.Add<VFXControl>();
    }
}

/*
 * Assembles a hero's ability effect under one panel, a ray sprite and a swarm of bolts, and puts
 * the HeroAbilityVFXControl on the same root.
 */
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes.Table;

/// <summary>Builds the effect for a hero whose ability becomes ready: rays and lightning.</summary>
public sealed class HeroPowerEffect : Prefab
{
    public override string Path => VFXManager.HERO_POWER;

    protected override void Build(SceneObject root)
    {
        root.Add<UiPanel>();
        var aura = Parts.Sprite(root, "ability-rays", default);
        EffectTemplates.Swarm(root, "Lightning", "ability-bolt", static bolts =>
        {
            (bolts.Size, bolts.Depth, bolts.Radius, bolts.Burst, bolts.Rate) = (new(40f), 1, 70f, 7, 8f);
            (bolts.Life, bolts.Speed, bolts.Growth) = (new(0.5f, 0.9f), new(420f, 640f), new(80f, 40f));
            (bolts.Glide, bolts.Spin) = (0.3f, 200f);
        });
        // Comes last because the control is given the ray sprite made above; the bolts aren't
        // handed to it.
        root.Add<HeroAbilityVFXControl>(effect => effect.aura = aura);
    }
}

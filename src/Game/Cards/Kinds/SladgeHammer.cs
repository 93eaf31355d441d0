using Faceoff.GameCore.Scenes.Table;

namespace Faceoff.GameCore.Cards;

/// <summary>A sledgehammer, held at its end, and the dust that it raises.</summary>
public sealed class SladgeHammer : PropPrefab
{
    public override PropList propType => PropList.SladgeHammer;

    protected override void Draw(SceneObject root)
    {
        Parts.Hinged(root, "sledge-hammer", default, 1);
        var dust = EffectTemplates.Swarm(Parts.At(root, "Head", new(0f, 290f)), "Dust", "blast-smoke", static dust =>
        {
            (dust.Burst, dust.Radius, dust.Life, dust.Speed) = (10, 20f, new(0.4f, 0.8f), new(300f, 700f));
            // The hammer lies on its side when it strikes. These directions turn with the hammer, so the dust flies up and to both sides.
            (dust.Direction, dust.Glide, dust.Growth, dust.Spin) = (new(70f, 270f), 0.01f, new(34f, 70f), 60f);
        });
        root.Add<SladgeHammerProp>(prop => prop.dustPs = dust);
    }
}

/*
 * Prepares short effects for the table from sprites in its atlas. Callout is a pooled sprite
 * without a picture, so whoever clones it has to choose the word. Flames builds two swarms of
 * particles on a burning card, and both go through Swarm, which the campfire uses too.
 */
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes.Table;

/// <summary>Templates for flames, and for callout texts such as "BANG!".</summary>
internal static class EffectTemplates
{
    public static Template Callout { get; } = new("Callout", static root =>
    {
        root.Add<UiSprite>(word => word.Atlas = TableParts.Atlas(root));
        root.Add<PoolObject>();
    });

    /// <summary>Creates flames and embers for a burning card.</summary>
    public static UiParticles[] Flames(SceneObject ground) =>
    [
        Swarm(ground, "Flames", "puff", static flames =>
        {
            (flames.Rate, flames.Life, flames.Growth) = (60f, new(0.25f, 0.6f), new(46f, 6f));
            (flames.Direction, flames.Speed, flames.Pull) = (new(60f, 120f), new(20f, 90f), new(0f, 180f));
            flames.Colors = [Color32.Parse("E57C4A"), Color32.Parse("F5CF78"), Color32.Parse("C4532A")];
        }),
        Swarm(ground, "Embers", "spark", static embers =>
        {
            (embers.Rate, embers.Life, embers.Growth) = (30f, new(0.5f, 1.1f), new(14f, 4f));
            (embers.Speed, embers.Pull, embers.Spin) = (new(60f, 190f), new(0f, -160f), 300f);
            embers.Colors = [Color32.Parse("FFF4D8"), Color32.Parse("F5CF78")];
        }),
    ];

    /// <summary>
    /// Sets common defaults first and calls setUp last, so that a caller can override them. A
    /// burning card keeps the size of 40 and the capacity of 80, while the campfire sets its own
    /// size and a capacity of 16.
    /// </summary>
    internal static UiParticles Swarm(SceneObject parent, string name, string sprite, Action<UiParticles> setUp) =>
        Parts.At(parent, name, default).Add<UiParticles>(swarm =>
        {
            swarm.Sprite = TableParts.Atlas(parent).Find(sprite);
            (swarm.Size, swarm.Capacity, swarm.Duration) = (new(40f), 80, 1f);
            setUp(swarm);
        });
}

/*
 * Builds the template that HeroSelectorFactory clones for each hero. The art and the bust's anchor
 * sit in a scaled ring, while the click area stays unscaled on the root. SetHero later adds the
 * bust and colours the ground.
 */
using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>Builds a medallion: a hero's bust in a round frame.</summary>
internal sealed class HeroSelectorLook : Prefab
{
    public const float Width = 126f;
    private const float Scale = 0.56f;

    public override string Path => HeroSelectorFactory.PrefabPath;

    protected override void Build(SceneObject root)
    {
        var ring = new SceneObject("Ring", root) { LocalScale = new(Scale) };
        var ground = Parts.Sprite(ring, "seat-ground", Vector2.Zero, depth: -2);
        Parts.Sprite(ring, "seat-ring", Vector2.Zero, depth: -1);
        // The medallion needs its own, as HeroSelectorMenu tells AddToGrid not to add one.
        root.Add<UiDragScroll>();
        var medallion = root.Add<HeroSelector>(medallion =>
        {
            medallion.groundSprite = ground;
            medallion.bustAnchor = Parts.At(ring, "Bust");
            medallion.yoursMarker = Parts.Sprite(ring, "seat-choose", Vector2.Zero, new(246f), -3).Object;
            medallion.lockSprite = Parts.Sprite(ring, "icon-lock", new(62f, -58f), depth: 1).Object;
        });
        // At a spacing of 126, this leaves 6 between neighbouring click areas.
        Parts.Clickable(root, new(Width - 6f, Width), medallion.OnClick);
    }
}

/*
 * Builds a prefab of a hero's portrait that can be clicked and dragged along in a scrolling row.
 * The pictures hang below a scaled ring, while the collider, sound, scrolling and button sit on
 * the unscaled root. HeroSelector receives the parts that it changes and handles the click.
 */
using System.Numerics;
using Faceoff.Engine.Input;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes.Menu;

/// <summary>A hero in a ring, as in a row to choose from.</summary>
public sealed class HeroMedallion : Prefab
{
    public const float Width = 124f;
    /// <summary>
    /// Applies to the pictures only: the marker of 246 is shown about 138 wide, a little wider than
    /// the medallion itself.
    /// </summary>
    private const float Scale = 0.56f;

    public override string Path => HeroSelectorFactory.PrefabPath;

    protected override void Build(SceneObject root)
    {
        var ring = new SceneObject("Ring", root) { LocalScale = new(Scale) };
        var ground = Parts.Sprite(ring, "seat-ground", Vector2.Zero, depth: -2);
        Parts.Sprite(ring, "seat-ring", Vector2.Zero, depth: -1);
        root.Add<BoxCollider>(static collider => collider.Size = new(Width - 6f, Width, 0f));
        root.Add<UIClickSound>();
        root.Add<UiDragScroll>();
        var medallion = root.Add<HeroSelector>(medallion =>
        {
            medallion.groundSprite = ground;
            medallion.bustAnchor = Parts.At(ring, "Bust");
            medallion.yoursMarker = Parts.Sprite(ring, "seat-choose", Vector2.Zero, new(246f), -3).Object;
            medallion.lockSprite = Parts.Sprite(ring, "icon-lock", new(62f, -58f), depth: 1).Object;
        });
        // Comes last because the button needs the selector's handler.
        root.Add<UiButton>(button => button.Clicked.Add(medallion.OnClick));
    }
}

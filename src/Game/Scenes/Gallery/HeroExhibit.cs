using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes.Gallery;

/// <summary>Base class for gallery pages with heroes.</summary>
public abstract class HeroExhibit : Exhibit
{
    protected sealed override void Build(UiRoot root)
    {
        Parts.Sprite(root.Object, "panel-paper", default, new(1400f, 800f), -20);
        Show(root);
    }

    protected abstract void Show(UiRoot root);

    /// <summary>Adds a hero's bust in a seat's ring, with a caption below.</summary>
    /// <param name="root">The root of the interface.</param>
    /// <param name="hero">The index of the hero; 16 or higher for the dealer.</param>
    /// <param name="place">The centre of the ring around the hero.</param>
    /// <param name="caption">The text below the ring; empty for none.</param>
    /// <param name="size">The scale of the ring and the bust.</param>
    protected static AlignBust AddSeat(UiRoot root, byte hero, Vector2 place, string caption, float size = 1f)
    {
        var ring = Parts.Sprite(root.Object, "seat-ring", place, new Vector2(200f) * size, -10).Object;
        if (caption.Length > 0) Parts.Label(root.Object, caption, place - new Vector2(0f, 92f * size + 16f), new(200f, 28f), 22f).Color = Parts.Ink;
        var anchor = new SceneObject("Anchor", ring) { LocalScale = new(size) };
        var bust = BustFactory.Create(hero, anchor);
        bust.Object.LocalPosition = AlignBust.localRingPosition;
        bust.LookAtPos(bust.NeutralWorldPos, 0f, AlignBust.FastEyes, null);
        return bust;
    }
}

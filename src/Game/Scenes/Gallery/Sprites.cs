/*
 * Fills the screen with sprites that try out the drawing options: slicing, flips, partial fills,
 * rotation, tint and alpha. `Place` creates each sprite with its picture, size and depth, and
 * returns it so that the caller can set the option on show. Later sprites lie above earlier ones,
 * so the background board comes first.
 */
using System.Numerics;
using Faceoff.Engine.Art;
using Faceoff.Engine.Ui;
using Faceoff.GameCore.Assets;

namespace Faceoff.GameCore.Scenes.Gallery;

/// <summary>Developers' gallery: sprites that are stretched, mirrored, partly filled, scaled, rotated and coloured.</summary>
public sealed class Sprites : Exhibit
{
    private UiRoot root = null!;

    protected override void Build(UiRoot root)
    {
        // Must be set before the first call of `Place`, which reads the field.
        this.root = root;
        Place("panel-board", 0, 0, new(1330, 740)).IsSliced = true;
        Place("panel-wood", -460, 220, new(360, 260)).IsSliced = true;
        Place("panel-paper", -110, 220, new(300, 260)).IsSliced = true;
        Place("panel-wood", 160, 220, new(192, 192)).Object.LocalAngles = new(0, 0, 12);

        for (var i = 0; i < 5; i++)
        {
            // The fill goes through 0.25, 0.625 and 1 for the horizontal bars, then 0.25 and 0.625
            // for the vertical ones.
            var bar = Place("button-raise", -540 + i * 190, 30, new(180, 70));
            (bar.IsSliced, bar.FillDirection, bar.FillAmount) = (true, i < 3 ? FillDirection.Horizontal : FillDirection.Vertical, 0.25f + i % 3 * 0.375f);
        }

        for (var i = 0; i < 8; i++)
        {
            // From one eighth to a full ring; every second one is filled the other way round.
            var ring = Place("seat-ring", -570 + i * 120, -90, new(110, 110));
            (ring.FillDirection, ring.FillAmount, ring.IsFillInverted) = (FillDirection.Radial, (i + 1) / 8f, i % 2 == 1);
        }

        // Cards in all their sizes, and rotated.
        Place("4-14", 390, 220, new(100, 140));
        Place("4-14", 540, 220, new(125, 175));
        Place("3-13", 480, -120, new(250, 350));
        Place("3-13", 340, 30, new(100, 140)).Object.LocalAngles = new(0, 0, -15);
        Place("cardBg", -570, -260, new(125, 175)).Object.LocalAngles = new(0, 60, 0);
        Place("cardBg", -480, -260, new(125, 175)).Color = new(128, 128, 128);
        Place("cardBg", -340, -260, new(125, 175)).Alpha = 0.4f;
        var icons = new[] { "icon-leave", "icon-leave", "icon-leave", "icon-leave", "icon-chips", "icon-gold", "icon-settings" };
        // The first four are the same icon, so that the values 0 to 3 of `Flip` can be compared.
        // The sizes shrink from 76 to 40.
        for (var i = 0; i < icons.Length; i++) Place(icons[i], -230 + i * 84, -260, new(76 - i * 6, 76 - i * 6)).Flip = i < 4 ? (Flip)i : Flip.None;
    }

    private UiSprite Place(string name, float x, float y, Vector2 size)
    {
        // Counted before the new object joins the root, so each sprite gets a depth one higher
        // than the one before.
        var depth = root.Object.Children.Count;
        return new SceneObject(name, root.Object) { LocalPosition = new(x, y, 0) }.Add<UiSprite>(sprite =>
        {
            sprite.Atlas = root.World.Resources.Atlas(GameAssets.MainAtlas);
            sprite.SpriteName = name;
            sprite.Size = size;
            sprite.Depth = depth;
        });
    }
}

/*
 * Shows two special materials on textures in one row. On the left a card shares its place with a
 * larger glow; to the right are four copies of another card, each further dissolved than the one
 * before. Show creates each texture and takes the material as an argument, null for the plain
 * card.
 */
using System.Numerics;
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Ui;
using Faceoff.Engine.Ui.Materials;
using Faceoff.GameCore.Assets;

namespace Faceoff.GameCore.Scenes.Gallery;

/// <summary>Developers' gallery: a glow around a card, and a card that burns away.</summary>
public sealed class Materials : Exhibit
{
    protected override void Build(UiRoot root)
    {
        Parts.Sprite(root.Object, "panel-board", Vector2.Zero, new(1300f, 460f));
        var light = new GlowMaterial();
        light.SetColor(GlowMaterial.OuterColor, Color32.Parse("D9A441").WithAlpha(0.5f));
        light.SetColor(GlowMaterial.InnerColor, Color32.Parse("F5CF78"));
        // The glow measures 256 by 336 and the card 215 by 300, so it stands out by 20.5 at the
        // sides and by 18 above and below.
        Show(root.Object, GameAssets.MainAtlas, "glow", -500f, new(256f, 336f), light).IsSliced = true;
        Show(root.Object, GameAssets.ActionCardsAtlas, "Tomahawk", -500f, new(215f, 300f), null);
        for (var i = 0; i < 4; i++)
        {
            // The amount is stored in the material, so each copy needs its own; with a shared one
            // they would all look alike. The values are 0, 0.28, 0.56 and 0.84.
            var fire = new DissolveMaterial();
            fire.SetColor(DissolveMaterial.EdgeColor, Color32.Parse("E57C4A"));
            fire.SetFloat(DissolveMaterial.Dissolve, i * 0.28f);
            Show(root.Object, GameAssets.ActionCardsAtlas, "BearTrap", -240f + i * 245f, new(215f, 300f), fire);
        }
    }

    private static UiTexture Show(SceneObject parent, string atlas, string name, float x, Vector2 size, UiMaterial? material) =>
        new SceneObject(name, parent) { LocalPosition = new(x, 0f, 0f) }.Add<UiTexture>(texture =>
        {
            (texture.Atlas, texture.SpriteName) = (World.Current.Resources.Atlas(atlas), name);
            (texture.Size, texture.Material, texture.Depth) = (size, material, 1);
        });
}

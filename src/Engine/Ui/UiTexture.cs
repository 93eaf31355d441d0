using Faceoff.Engine.Art;
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Ui.Materials;

namespace Faceoff.Engine.Ui;

/// <summary>Shows a picture that is in no atlas, such as a player's portrait. A material can draw it with an effect, such as a glow.</summary>
public class UiTexture : UiSprite
{
    private UiMaterial? material;
    private int materialVersion;

    /// <summary>The picture as pixels. To show a sprite, set <see cref="UiSprite.Sprite"/> instead.</summary>
    public Surface? Texture
    {
        set => Sprite = value is null ? null : Sprite.Of(value);
    }

    /// <summary>The picture's effect; null for none. Widgets can share it.</summary>
    public UiMaterial? Material
    {
        get => material;
        set
        {
            if (material == value) return;
            material = value;
            MarkChanged();
        }
    }

    protected override bool HasNewLook() => material?.HasChanged(ref materialVersion) ?? false;

    protected override void DrawSprite(Geometry shape, Sprite sprite, in SpriteLook look)
    {
        if (material is null) base.DrawSprite(shape, sprite, look);
        else material.Draw(shape, sprite, LocalBox, Tint, look);
    }
}

using Faceoff.Engine.Art;
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Ui.Materials;

namespace Faceoff.Engine.Ui;

/// <summary>Shows a picture that comes from no atlas, such as a player's portrait, and lets a material change how: as a glow, or burning away.</summary>
public class UiTexture : UiSprite
{
    private UiMaterial? material;
    private int materialVersion;

    /// <summary>The picture as pixels. Whoever has a sprite sets <see cref="UiSprite.Sprite"/> instead.</summary>
    public Surface? Texture
    {
        set => Sprite = value is null ? null : Sprite.Of(value);
    }

    /// <summary>Without one the picture shows as it is. Widgets can share one.</summary>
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

/*
 * Blends the inner and outer colours of a glow texture's material between two pairs, from initGlow
 * at amount 0 to activeGlow at 1.
 */
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Ui;
using Faceoff.Engine.Ui.Materials;

namespace Faceoff.GameCore.TableView;

/// <summary>The glow around a card that can be chosen. Its colour gets warmer as the card is lifted.</summary>
public sealed class CardViewBaseGlowHandler : ICardViewBaseGlowHandler
{
    private UiTexture? texture;
    private UiMaterial? material;

    public GlowColors initGlow { get; set; } = new(Color32.Parse("F5CF78"), Color32.Parse("D9A441"));

    public GlowColors activeGlow { get; set; } = new(Color32.Parse("FFF4D8"), Color32.Parse("E57C4A"));

    public void SetGlowTexture(UiTexture texture) => this.texture = texture;

    public void LerpGlow(float amount)
    {
        // The material is looked up at the first blend that finds a texture, then kept for later
        // ones. Until SetGlowTexture has supplied a texture, calls do nothing.
        material ??= texture?.Material;
        if (material is null) return;
        material.SetColor(GlowMaterial.InnerColor, Color32.Lerp(initGlow.inner, activeGlow.inner, amount));
        material.SetColor(GlowMaterial.OuterColor, Color32.Lerp(initGlow.outer, activeGlow.outer, amount));
    }
}

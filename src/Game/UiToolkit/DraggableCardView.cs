/*
 * Extends the drag's update in each frame, so that the pointer's height on the screen sets the
 * card's glow as well as its scale.
 */
using System.Numerics;

namespace Faceoff.GameCore.UiToolkit;

/// <summary>Drags a card, which glows more the higher it is lifted.</summary>
public sealed class DraggableCardView(CardViewBase dragObject, string soundName) : DraggableUIObject<CardViewBase>(dragObject, soundName)
{
    private ICardViewBaseGlowHandler? glowHandler;
    private float maxHeightPixels;
    private float minHeightPixels;

    public bool shouldGlow { get; set; } = true;

    /// <summary>
    /// Until this has been called there is no handler, and the card is dragged without a glow.
    /// </summary>
    public void SetupGlow(ICardViewBaseGlowHandler glowHandler, float maxHeightPixels, float minHeightPixels) =>
        (this.glowHandler, this.maxHeightPixels, this.minHeightPixels) = (glowHandler, maxHeightPixels, minHeightPixels);

    protected override void DuringPositionUpdate(Vector2 newMousePos)
    {
        base.DuringPositionUpdate(newMousePos);
        if (!shouldGlow) return;
        // The clamp holds the glow at 0 or 1 when the pointer leaves the range.
        glowHandler?.LerpGlow(Math.Clamp(MathUtils.RangedPercentage(newMousePos.Y, minHeightPixels, maxHeightPixels), 0f, 1f));
    }
}

using Faceoff.Engine.Ui;
using Faceoff.GameCore.Scenes.Table;

namespace Faceoff.GameCore.Tutorial;

/// <summary>Lifts something at the table out of the dark while a lesson is about it. What is lit lies above the dealer's boards and below the hand.</summary>
internal sealed class Spotlight : IDisposable
{
    private const int Lift = 1000;

    private readonly SceneObject lit;
    private readonly Layer layer;
    private readonly CardViewBase? card;

    /// <summary>What a piece of the interface needs that is only a part of a panel.</summary>
    private readonly UiPanel? panel;
    private readonly UiTexture? glow;
    private readonly SceneObject? hint;

    /// <param name="lit">What the lesson is about.</param>
    /// <param name="isDragged">Whether it is a card that the player is to drag up.</param>
    public Spotlight(SceneObject lit, bool isDragged = false)
    {
        (this.lit, layer, card) = (lit, lit.Layer, lit.Get<CardViewBase>());
        if (card is null)
        {
            panel = lit.Add<UiPanel>(static panel => panel.Depth = Lift);
            var light = new CardViewBaseGlowHandler();
            light.SetGlowTexture(glow = CardTemplates.Glow(lit, lit.Require<UiWidget>().Size));
            light.LerpGlow(0f);
        }

        Hold();
        if (isDragged) hint = DragHint.Over(card!, Lift + TableParts.ActionCards);
    }

    /// <summary>A card that was dragged and let go again finds back to its fan, but not into the light.</summary>
    public void Hold()
    {
        if (card is { fan: null }) return;
        if (card?.GetDepth() < Lift) card.SetDepth(card.GetDepth() + Lift);
        if (lit.Layer != Layer.UI) lit.SetLayerOfAll(Layer.UI);
    }

    public void Dispose()
    {
        if (!lit.IsAlive) return;
        hint?.Destroy();
        glow?.Object.Destroy();
        panel?.Destroy();
        // One that is being played has another place by now.
        if (card?.GetDepth() >= Lift) card.SetDepth(card.GetDepth() - Lift);
        lit.SetLayerOfAll(layer);
    }
}

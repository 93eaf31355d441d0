namespace Faceoff.GameCore.TableView;

/// <summary>Changes a card's glow as the card is lifted.</summary>
public interface ICardViewBaseGlowHandler
{
    /// <param name="amount">From 0, at rest, to 1, about to be played.</param>
    void LerpGlow(float amount);
}

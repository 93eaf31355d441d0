namespace Faceoff.GameCore.TableView;

/// <summary>What lights a card up as it is lifted.</summary>
public interface ICardViewBaseGlowHandler
{
    /// <param name="amount">From 0, at rest, to 1, about to be played.</param>
    void LerpGlow(float amount);
}

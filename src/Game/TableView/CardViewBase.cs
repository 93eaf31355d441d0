namespace Faceoff.GameCore.TableView;

/// <summary>Shows one card of the game, playing card or action card, on the screen.</summary>
public abstract class CardViewBase : Component
{
    /// <summary>A player lifts the corner to look under it.</summary>
    public bool isBeingPeeked;

    public virtual void TurnCardOver(float time, bool withScaleAnimation, float delay, Action? onComplete) => onComplete?.Invoke();

    public virtual void PeekingResetWithTurnCard(bool withAnimation, Action? onComplete, bool turnCardOver, bool withScaleAnimation) =>
        onComplete?.Invoke();
}

namespace Faceoff.GameCore.GameFlow;

/// <summary>A seat's pile of action cards: shows the new ones coming into its hand.</summary>
public interface ITableCustomDeck
{
    /// <summary>New cards are still on their way into the hand.</summary>
    bool IsDealing { get; }

    /// <param name="isFirstMatch">The first hand brings more cards than the later ones.</param>
    /// <param name="onComplete">Called when the last card lies there.</param>
    void DealCards(bool isFirstMatch, Action? onComplete);

    /// <param name="isIntro">Before the first card; otherwise after the last one.</param>
    void AnimatedIntroOutro(bool isIntro);

    CardsFan GetFan();

    void SetLocalSeatIndex(int localSeatIndex);
}

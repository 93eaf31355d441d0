namespace Faceoff.GameCore.GameFlow;

/// <summary>A seat's pile of action cards, into which new cards are dealt.</summary>
public interface ITableCustomDeck
{
    /// <summary>Whether new cards are still being dealt.</summary>
    bool IsDealing { get; }

    /// <param name="isFirstMatch">Whether this is the first hand at the table.</param>
    /// <param name="onComplete">Called when the last card has been dealt.</param>
    void DealCards(bool isFirstMatch, Action? onComplete);

    /// <param name="isIntro">True before the first card is dealt, false after the last one.</param>
    void AnimatedIntroOutro(bool isIntro);

    CardsFan GetFan();

    void SetLocalSeatIndex(int localSeatIndex);
}

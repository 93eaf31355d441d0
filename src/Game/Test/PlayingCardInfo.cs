namespace Faceoff.GameCore.Test;

/// <summary>A playing card in a script's deck.</summary>
public sealed record PlayingCardInfo(Rank rank, Suit suit)
{
    public override string ToString() => $"{Card.GetRankToString((int)rank)} of {Card.GetSuitToString((int)suit)}";

    /// <summary>The code that decks are set up with.</summary>
    public string ToShortString() => $"{Card.GetRankToChar((int)rank)}{Card.GetSuitToChar((int)suit)}";
}

namespace Faceoff.GameCore.Test;

/// <summary>A playing card in a scripted deck.</summary>
public sealed record PlayingCardInfo(Rank rank, Suit suit)
{
    /// <param name="code">Rank and suit: "KD".</param>
    public static PlayingCardInfo Parse(string code) => new((Rank)Card.GetRankFromChar(code[0]), (Suit)Card.GetSuitFromChar(code[1]));

    public override string ToString() => $"{Card.GetRankToString((int)rank)} of {Card.GetSuitToString((int)suit)}";

    /// <summary>Returns the code that is used to set up decks: "KD".</summary>
    public string ToShortString() => $"{Card.GetRankToChar((int)rank)}{Card.GetSuitToChar((int)suit)}";
}

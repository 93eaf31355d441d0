using System.Globalization;

namespace Holdem;

/// <summary>One of the 52 playing cards. Decks, hands and the community cards share the same objects.</summary>
/// <remarks>The comparison operators only compare the ranks; <see cref="IsSameAsCard"/> compares the suits, too.</remarks>
public sealed class Card : CardBase
{
    /// <summary>The sprite of all card backs.</summary>
    public const string BackSpriteName = "cardBg";

    private const string RankLetters = "TJQKA";

    private int rank;
    private int suit;
    private int localSeatIndex = -1;
    private bool isFrozen;

    public Card(Rank rank, Suit suit, CardViewBase? cardView = null)
        : this((int)rank, (int)suit, cardView, isBurnt: false, faceUp: false)
    {
    }

    public Card(int rank, int suit, CardViewBase? cardView, bool isBurnt, bool faceUp)
    {
        SetCard(rank, suit);
        this.isBurnt = isBurnt;
        view = cardView;
        IsFaceUp = faceUp;
    }

    /// <summary>Creates a copy that belongs to no seat.</summary>
    public Card(Card card)
        : this(card.rank, card.suit, card.view, card.isBurnt, card.IsFaceUp) => isFrozen = card.isFrozen;

    /// <summary>A burnt card keeps its place but counts for no hand.</summary>
    public bool isBurnt;

    /// <summary>The sprite of the card's face, even if the card lies face down.</summary>
    public string FaceSpriteName => string.Create(CultureInfo.InvariantCulture, $"{suit}-{rank}");

    public override int LocalSeatIndex
    {
        get => localSeatIndex;
        set
        {
            localSeatIndex = value;
            if (value != -1) IsFrozen = false;
        }
    }

    /// <summary>Frozen cards can't be exchanged or shot.</summary>
    public bool IsFrozen
    {
        get => isFrozen;
        set
        {
            isFrozen = value;
            if (view is not null) ((CardView)view).Freeze(value);
        }
    }

    public static bool operator ==(Card? a, Card? b) => a is null || b is null ? ReferenceEquals(a, b) : a.rank == b.rank;

    public static bool operator !=(Card? a, Card? b) => !(a == b);

    public static bool operator <(Card a, Card b) => a.rank < b.rank;

    public static bool operator >(Card a, Card b) => a.rank > b.rank;

    public static bool operator <=(Card a, Card b) => a.rank <= b.rank;

    public static bool operator >=(Card a, Card b) => a.rank >= b.rank;

    /// <summary>Creates a card from a short code, such as "AS" for the ace of spades.</summary>
    public static Card Create(string s) => new(GetRankFromChar(s[0]), GetSuitFromChar(s[1]), null, isBurnt: false, faceUp: false);

    public static string GetRankToString(int rank) => rank switch
    {
        11 => "Jack",
        12 => "Queen",
        13 => "King",
        14 => "Ace",
        _ => rank.ToString(CultureInfo.InvariantCulture),
    };

    public static char GetRankToChar(int rank) =>
        rank is >= 10 and <= 14 ? RankLetters[rank - 10] : rank.ToString(CultureInfo.InvariantCulture)[0];

    public static string GetSuitToString(int suit) => suit switch
    {
        1 => "Diamonds",
        2 => "Clubs",
        3 => "Hearts",
        _ => "Spades",
    };

    public static char GetSuitToChar(int suit) => GetSuitToString(suit)[0];

    public static int GetRankFromChar(char letter)
    {
        var picture = RankLetters.IndexOf(letter);
        return picture >= 0 ? 10 + picture : int.Parse([letter], NumberStyles.None, CultureInfo.InvariantCulture);
    }

    public static int GetSuitFromChar(char letter) => letter switch
    {
        'D' => 1,
        'C' => 2,
        'H' => 3,
        _ => 4,
    };

    public int GetRank() => rank;

    public int GetSuit() => suit;

    public void SetRank(Rank rank) => this.rank = (int)rank;

    public void SetCard(int rank, int suit)
    {
        if (suit is < 1 or > 4) throw new ArgumentOutOfRangeException(nameof(suit), suit, "There are four suits, 1 to 4");
        if (rank is < 1 or > 14) throw new ArgumentOutOfRangeException(nameof(rank), rank, "Ranks go up to 14");
        this.rank = rank;
        this.suit = suit;
    }

    public void SetCard(Card card) => SetCard(card.rank, card.suit);

    public void SetCard(Rank rank, Suit suit)
    {
        this.rank = (int)rank;
        this.suit = (int)suit;
    }

    public bool IsSameAsCard(Card other) => rank == other.rank && suit == other.suit;

    public override bool Equals(object? obj) => obj is Card card && this == card;

    public override int GetHashCode() => System.Runtime.CompilerServices.RuntimeHelpers.GetHashCode(this);

    public override string ToString() => $"{GetRankToString(rank)} of {GetSuitToString(suit)}";

    /// <summary>Returns the card's short code, such as "AS" for the ace of spades.</summary>
    public string ToShortString() => $"{GetRankToChar(rank)}{GetSuitToChar(suit)}";

    public override string GetSpriteName() => IsFaceUp ? FaceSpriteName : BackSpriteName;
}

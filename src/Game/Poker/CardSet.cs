using System.Numerics;

namespace Holdem;

/// <summary>Different playing cards in no order, counted by rank and suit as they come together: what <see cref="HandStrength"/> looks at.</summary>
public readonly struct CardSet
{
    private const int SuitBits = 3;
    private const int RankShift = 4 * SuitBits;

    /// <summary>One bit a card, the four suits of a rank side by side, the twos lowest.</summary>
    private readonly ulong cards;

    /// <summary>The number of cards of each suit, three bits each, and above them that of each rank, four bits each.</summary>
    private readonly ulong counts;

    private CardSet(ulong cards, ulong counts)
    {
        this.cards = cards;
        this.counts = counts;
    }

    public int Count => BitOperations.PopCount(cards);

    /// <summary>One of the cards.</summary>
    public CardSet First => OfPlace(BitOperations.TrailingZeroCount(cards));

    /// <summary>The number of cards of each rank, four bits each, the twos lowest.</summary>
    internal ulong Ranks => counts >> RankShift;

    /// <summary>The ranks of the suit that has five to seven cards, written like <see cref="Ranks"/>; 0 when there is none.</summary>
    internal ulong FlushRanks
    {
        get
        {
            var five = counts & ((counts << 1) | (counts << 2)) & 0b100_100_100_100;
            return five == 0 ? 0 : (cards >> (BitOperations.TrailingZeroCount(five) / SuitBits)) & 0x1111111111111;
        }
    }

    public static CardSet operator +(CardSet a, CardSet b) => new(a.cards | b.cards, a.counts + b.counts);

    public static CardSet operator -(CardSet a, CardSet b) => new(a.cards & ~b.cards, a.counts - b.counts);

    public static CardSet Of(Card card) => OfPlace(((card.GetRank() - (int)Rank.TWO) * 4) + card.GetSuit() - 1);

    public bool Contains(CardSet card) => (cards & card.cards) != 0;

    private static CardSet OfPlace(int place) =>
        new(1UL << place, (1UL << (place % 4 * SuitBits)) + (1UL << (RankShift + (place / 4 * 4))));
}

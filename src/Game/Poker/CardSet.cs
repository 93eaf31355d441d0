using System.Numerics;

namespace Holdem;

/// <summary>Different playing cards in no order, summed up as they come together: what <see cref="HandStrength"/> looks at.</summary>
public readonly struct CardSet
{
    /// <summary>Found by trial: with it, no two patterns of ranks that <see cref="HandStrength"/> knows get the same place in its tables.</summary>
    private const ulong Spread = 0xDD6FCB294AD2C905;

    private const int RankBits = 16;
    private const int HashBits = 32;

    /// <summary>The hashes of seven cards carry over into these.</summary>
    private const int CarryBits = 3;
    private const int SuitBits = 6;
    private const int SuitShift = HashBits + CarryBits;

    /// <summary>What a card adds to its suit: the highest of the suit's bits is set from the fifth card on.</summary>
    private const ulong OneOfASuit = 7;
    private const ulong FiveOfASuit = 0b100000_100000_100000_100000UL << SuitShift;

    /// <summary>One bit a card, sixteen bits a suit, the twos lowest.</summary>
    private readonly ulong cards;

    /// <summary>What the cards add up to: the hash of their ranks, and above it how many there are of each suit.</summary>
    private readonly ulong sums;

    private CardSet(ulong cards, ulong sums)
    {
        this.cards = cards;
        this.sums = sums;
    }

    public int Count => BitOperations.PopCount(cards);

    /// <summary>One of the cards.</summary>
    public CardSet First => OfPlace(BitOperations.TrailingZeroCount(cards));

    /// <summary>The sum of <see cref="HashOf"/> for all cards.</summary>
    internal uint Hash => (uint)sums;

    /// <summary>The ranks of the suit that has five to seven cards, one bit each, the twos lowest; 0 when there is none.</summary>
    internal int FlushRanks
    {
        get
        {
            var five = sums & FiveOfASuit;
            if (five == 0) return 0;
            var suit = (BitOperations.TrailingZeroCount(five) - SuitShift) / SuitBits;
            return (ushort)(cards >> (suit * RankBits));
        }
    }

    public static CardSet operator +(CardSet a, CardSet b) => new(a.cards | b.cards, a.sums + b.sums);

    public static CardSet operator -(CardSet a, CardSet b) => new(a.cards & ~b.cards, a.sums - b.sums);

    public static CardSet Of(Card card) => OfPlace((card.GetSuit() - 1) * RankBits + card.GetRank() - (int)Rank.TWO);

    public bool Contains(CardSet card) => (cards & card.cards) != 0;

    /// <summary>What a card adds to the hash of a set.</summary>
    /// <param name="rank">Counted from the two.</param>
    internal static uint HashOf(int rank) => (uint)((Spread << (4 * rank)) >> 32);

    private static CardSet OfPlace(int place)
    {
        var (suit, rank) = (place / RankBits, place % RankBits);
        return new(1UL << place, HashOf(rank) | (OneOfASuit << (SuitShift + suit * SuitBits)));
    }
}

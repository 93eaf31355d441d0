using System.Numerics;

namespace Holdem;

/// <summary>A set of playing cards. Also contains a hash and a counter for each suit, by which <see cref="HandStrength"/> finds the value of the set.</summary>
public readonly struct CardSet
{
    /// <summary>
    /// The factor of the hash, found by trial: with it, no two patterns of ranks get the same place in the tables of <see cref="HandStrength"/>.
    /// </summary>
    private const ulong Spread = 0xDD6FCB294AD2C905;

    private const int RankBits = 16;
    private const int HashBits = 32;

    /// <summary>Bits for the carry when the hashes of seven cards are added.</summary>
    private const int CarryBits = 3;
    private const int SuitBits = 6;
    private const int SuitShift = HashBits + CarryBits;

    /// <summary>What each card adds to its suit's counter. Five cards make 35, which sets the highest bit (32): it marks a flush.</summary>
    private const ulong OneOfASuit = 7;
    private const ulong FiveOfASuit = 0b100000_100000_100000_100000UL << SuitShift;

    /// <summary>One bit for each card: sixteen bits for each suit, with the two as the lowest.</summary>
    private readonly ulong cards;

    /// <summary>The sums over all cards: the lower bits hold the hash of the ranks, the higher bits a counter for each suit.</summary>
    private readonly ulong sums;

    private CardSet(ulong cards, ulong sums)
    {
        this.cards = cards;
        this.sums = sums;
    }

    public int Count => BitOperations.PopCount(cards);

    /// <summary>The first card, as a set of its own.</summary>
    public CardSet First => OfPlace(BitOperations.TrailingZeroCount(cards));

    /// <summary>The sum of <see cref="HashOf"/> for all cards.</summary>
    internal uint Hash => (uint)sums;

    /// <summary>The ranks of the suit with five to seven cards, one bit each, with the two as the lowest; 0 if there is no such suit.</summary>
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

    /// <summary>Returns the number that a card adds to the hash of a set.</summary>
    /// <param name="rank">The rank, counted from 0 for the two.</param>
    internal static uint HashOf(int rank) => (uint)((Spread << (4 * rank)) >> 32);

    private static CardSet OfPlace(int place)
    {
        var (suit, rank) = (place / RankBits, place % RankBits);
        return new(1UL << place, HashOf(rank) | (OneOfASuit << (SuitShift + suit * SuitBits)));
    }
}

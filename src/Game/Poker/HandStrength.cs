using System.Runtime.CompilerServices;

namespace Holdem;

/// <summary>
/// The strength of a set of cards as one number that orders hands exactly like <see cref="HandCombination"/>, for bots that compare thousands
/// of hands at once.
/// </summary>
/// <remarks>
/// Without a flush, only the number of cards of each rank counts. Five to seven cards have 73,775 such patterns. They are valued once and
/// found again through a perfect hash: the first table tells how the places of a bucket are changed in the second, so that no two meet.
/// </remarks>
public static class HandStrength
{
    private const int Fewest = 5;
    private const int Most = 7;
    private const int Ranks = 13;

    // A value holds the category and five ranks, four bits each.
    private const int RankBits = 4;
    private const int CategoryShift = Fewest * RankBits;
    private const uint FlushOverHighCard = (HandCombination.FLUSH - HandCombination.HIGH_CARD) << CategoryShift;
    private const uint FlushOverStraight = (HandCombination.STRAIGHT_FLUSH - HandCombination.STRAIGHT) << CategoryShift;

    /// <summary>Found by trial: it gives no two patterns the same bucket and place.</summary>
    private const ulong Spread = 0x1B9FDED899324841;
    private const int BucketBits = 14;
    private const int PlaceBits = 17;

    private static readonly byte[] Changes = new byte[1 << BucketBits];
    private static readonly uint[] Values = new uint[1 << PlaceBits];

    static HandStrength()
    {
        var patterns = new List<ulong>();
        AddPatterns(patterns, 0, 0, 0);
        var taken = new bool[Values.Length];
        foreach (var bucket in patterns.GroupBy(BucketOf).OrderByDescending(static bucket => bucket.Count()))
        {
            var places = bucket.Select(PlaceOf).ToArray();
            byte change = 0;
            while (Array.Exists(places, place => taken[place ^ change])) change = checked((byte)(change + 1));
            Changes[bucket.Key] = change;
            foreach (var pattern in bucket)
            {
                var place = PlaceOf(pattern) ^ change;
                taken[place] = true;
                Values[place] = ValueOf(pattern);
            }
        }
    }

    /// <summary>The strength of the best five cards of a set; 0 when it has fewer.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static uint Of(CardSet cards)
    {
        if (cards.Count is < Fewest or > Most) return OfUnusual(cards);
        var flush = cards.FlushRanks;
        return flush == 0 ? OfPattern(cards.Ranks) : OfFlush(flush);
    }

    /// <summary>Five cards of one suit are worth what they were worth in different suits, only categories higher.</summary>
    private static uint OfFlush(ulong pattern)
    {
        var value = OfPattern(pattern);
        return value + (value >> CategoryShift == HandCombination.STRAIGHT ? FlushOverStraight : FlushOverHighCard);
    }

    /// <summary>Before the flop there are too few cards; action cards can give a player more than two hole cards.</summary>
    private static uint OfUnusual(CardSet cards)
    {
        var best = 0u;
        if (cards.Count < Fewest) return best;
        for (var rest = cards; rest.Count > 0; rest -= rest.First) best = Math.Max(best, Of(cards - rest.First));
        return best;
    }

    /// <param name="pattern">The number of cards of each rank, four bits each, the twos lowest.</param>
    private static uint OfPattern(ulong pattern) => Values[PlaceOf(pattern) ^ Changes[BucketOf(pattern)]];

    private static int BucketOf(ulong pattern) => (int)((pattern * Spread) >> (64 - BucketBits));

    private static int PlaceOf(ulong pattern) => (int)((pattern * Spread) >> (64 - BucketBits - PlaceBits)) & ((1 << PlaceBits) - 1);

    private static void AddPatterns(List<ulong> patterns, ulong pattern, int rank, int cards)
    {
        if (rank == Ranks)
        {
            if (cards >= Fewest) patterns.Add(pattern);
            return;
        }

        for (var count = 0; count <= Math.Min(4, Most - cards); count++)
        {
            AddPatterns(patterns, pattern | ((ulong)count << (rank * 4)), rank + 1, cards + count);
        }
    }

    private static uint ValueOf(ulong pattern) =>
        Groups(pattern, HandCombination.QUAD, 4)
        ?? Groups(pattern, HandCombination.FULL_HOUSE, 3, 2)
        ?? Straight(pattern)
        ?? Groups(pattern, HandCombination.THREES, 3)
        ?? Groups(pattern, HandCombination.TWO_PAIRS, 2, 2)
        ?? Groups(pattern, HandCombination.PAIR, 2)
        ?? Groups(pattern, HandCombination.HIGH_CARD, 1)!.Value;

    /// <summary>The highest group for each size and, up to five cards, the highest others.</summary>
    private static uint? Groups(ulong pattern, int category, params ReadOnlySpan<int> sizes)
    {
        var value = (uint)category;
        var cards = 0;
        var shift = CategoryShift;
        for (var group = 0; cards < Fewest; group++)
        {
            var size = group < sizes.Length ? sizes[group] : 1;
            var rank = Ranks - 1;
            while (rank >= 0 && CountOf(pattern, rank) < size) rank--;
            if (rank < 0) return null;
            pattern &= ~(0xFUL << (rank * 4));
            value = (value << RankBits) | (uint)(rank + Rank.TWO);
            cards += size;
            shift -= RankBits;
        }

        return value << shift;
    }

    private static uint? Straight(ulong pattern)
    {
        for (var top = Ranks - 1; top >= 3; top--)
        {
            var length = 0;
            while (length < Fewest && CountOf(pattern, (top - length + Ranks) % Ranks) > 0) length++;
            if (length == Fewest) return ((HandCombination.STRAIGHT << RankBits) | (uint)(top + Rank.TWO)) << (CategoryShift - RankBits);
        }

        return null;
    }

    private static int CountOf(ulong pattern, int rank) => (int)(pattern >> (rank * 4)) & 0xF;
}

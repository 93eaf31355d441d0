using System.Numerics;
using System.Runtime.CompilerServices;

namespace Holdem;

/// <summary>
/// Returns the strength of a set of cards as one number, with the same order of hands as <see cref="HandCombination"/>. Made for bots, which
/// compare thousands of hands at once.
/// </summary>
/// <remarks>
/// Without a flush, only the number of cards of each rank counts. There are 73,775 such patterns of five to seven cards, and an array holds the value of each.
/// A perfect hash gives each pattern its own place in the array.
/// </remarks>
public static class HandStrength
{
    private const int Fewest = 5;
    private const int Most = 7;
    private const int Ranks = 13;
    private const ulong OneEach = 0x1111111111111;

    // A value consists of the category and five ranks, four bits each.
    private const int RankBits = 4;
    private const int CategoryShift = Fewest * RankBits;
    private const uint FlushOverHighCard = (HandCombination.FLUSH - HandCombination.HIGH_CARD) << CategoryShift;
    private const uint FlushOverStraight = (HandCombination.STRAIGHT_FLUSH - HandCombination.STRAIGHT) << CategoryShift;

    private const int BucketBits = 14;
    private const int PlaceBits = 17;

    private static readonly byte[] Changes = new byte[1 << BucketBits];
    private static readonly uint[] Values = new uint[1 << PlaceBits];

    /// <summary>The strengths of all flushes. The index has one bit for each rank in the flush.</summary>
    private static readonly uint[] Flushes = new uint[1 << Ranks];

    static HandStrength()
    {
        var buckets = new List<(uint Hash, ulong Pattern)>?[Changes.Length];
        AddPatterns(buckets, 0, 0, 0, 0);

        // Fill `Values` bucket by bucket. The fullest buckets come first, as they need the most free places.
        var order = Enumerable.Range(0, buckets.Length).Where(bucket => buckets[bucket] is not null).ToArray();
        Array.Sort(Array.ConvertAll(order, bucket => -buckets[bucket]!.Count), order);
        foreach (var bucket in order) Changes[bucket] = Place(buckets[bucket]!);
        for (var ranks = 0; ranks < Flushes.Length; ranks++)
        {
            if (BitOperations.PopCount((uint)ranks) is >= Fewest and <= Most) Flushes[ranks] = ValueOfFlush(ranks);
        }
    }

    /// <summary>Computes the strengths of all hands, if that has not been done yet. This takes a while, and so must not happen during a hand.</summary>
    public static void Prepare() => RuntimeHelpers.RunClassConstructor(typeof(HandStrength).TypeHandle);

    /// <summary>Returns the strength of the best five cards of a set; 0 if it has fewer than five.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static uint Of(CardSet cards)
    {
        if (cards.Count is < Fewest or > Most) return OfUnusual(cards);
        var flush = cards.FlushRanks;
        return flush == 0 ? Values[PlaceOf(cards.Hash) ^ Changes[BucketOf(cards.Hash)]] : Flushes[flush];
    }

    /// <summary>Returns the strength of fewer than five or more than seven cards.</summary>
    private static uint OfUnusual(CardSet cards)
    {
        var best = 0u;
        if (cards.Count < Fewest) return best;
        for (var rest = cards; rest.Count > 0; rest -= rest.First) best = Math.Max(best, Of(cards - rest.First));
        return best;
    }

    private static int BucketOf(uint hash) => (int)(hash >> (32 - BucketBits));

    private static int PlaceOf(uint hash) => (int)hash & ((1 << PlaceBits) - 1);

    // The methods below are needed only once, to fill the arrays above. `AggressiveOptimization` makes them fast from the first call.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static void AddPatterns(List<(uint Hash, ulong Pattern)>?[] buckets, uint hash, ulong pattern, int rank, int cards)
    {
        if (rank == Ranks)
        {
            if (cards >= Fewest) (buckets[BucketOf(hash)] ??= []).Add((hash, pattern));
            return;
        }

        for (var count = 0; count <= Math.Min(4, Most - cards); count++)
        {
            AddPatterns(buckets, hash, pattern | ((ulong)count << (rank * 4)), rank + 1, cards + count);
            hash += CardSet.HashOf(rank);
        }
    }

    /// <summary>
    /// Stores the values of a bucket's hands in free places of <see cref="Values"/>. Returns a number for the bucket: to find a hand's place, XOR this number
    /// with the last bits of the hand's hash.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static byte Place(List<(uint Hash, ulong Pattern)> bucket)
    {
        byte change = 0;
        for (var i = 0; i < bucket.Count; i++)
        {
            if (Values[PlaceOf(bucket[i].Hash) ^ change] == 0) continue;
            change = checked((byte)(change + 1));
            i = -1;
        }

        foreach (var (hash, pattern) in bucket) Values[PlaceOf(hash) ^ change] = ValueOf(pattern);
        return change;
    }

    /// <summary>Returns the value of a flush: the value of the same ranks without a flush, but in a higher category.</summary>
    private static uint ValueOfFlush(int ranks)
    {
        var pattern = 0UL;
        for (var rank = 0; rank < Ranks; rank++) pattern |= (ulong)((ranks >> rank) & 1) << (rank * 4);
        var value = ValueOf(pattern);
        return value + (value >> CategoryShift == HandCombination.STRAIGHT ? FlushOverStraight : FlushOverHighCard);
    }

    /// <param name="pattern">The number of cards of each rank. Each rank has four bits, and rank two has the lowest ones.</param>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static uint ValueOf(ulong pattern) =>
        Groups(pattern, HandCombination.QUAD, 4)
        ?? Groups(pattern, HandCombination.FULL_HOUSE, 3, 2)
        ?? Straight(pattern)
        ?? Groups(pattern, HandCombination.THREES, 3)
        ?? Groups(pattern, HandCombination.TWO_PAIRS, 2, 2)
        ?? Groups(pattern, HandCombination.PAIR, 2)
        ?? Groups(pattern, HandCombination.HIGH_CARD, 1)!.Value;

    /// <summary>Returns the value of a hand with groups of these sizes, such as 3 and 2 for a full house; null if a group is missing.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static uint? Groups(ulong pattern, int category, params ReadOnlySpan<int> sizes)
    {
        var value = (uint)category;
        var cards = 0;
        var shift = CategoryShift;
        for (var group = 0; cards < Fewest; group++)
        {
            var size = group < sizes.Length ? sizes[group] : 1;
            var ranks = RanksWith(pattern, size);
            if (ranks == 0) return null;
            var rank = BitOperations.Log2(ranks) / 4;
            pattern &= ~(0xFUL << (rank * 4));
            value = (value << RankBits) | (uint)(rank + Rank.TWO);
            cards += size;
            shift -= RankBits;
        }

        return value << shift;
    }

    private static uint? Straight(ulong pattern)
    {
        // The ace also counts below the two.
        var ranks = RanksWith(pattern, 1);
        ranks = (ranks << 4) | (ranks >> ((Ranks - 1) * 4));
        var runs = ranks & (ranks << 4) & (ranks << 8) & (ranks << 12) & (ranks << 16);
        if (runs == 0) return null;
        var top = BitOperations.Log2(runs) / 4;
        return ((HandCombination.STRAIGHT << RankBits) | (uint)(top - 1 + Rank.TWO)) << (CategoryShift - RankBits);
    }

    /// <summary>Returns the ranks that occur at least <paramref name="count"/> times in a hand, as one bit each.</summary>
    private static ulong RanksWith(ulong pattern, int count) => OneEach & count switch
    {
        1 => pattern | (pattern >> 1) | (pattern >> 2),
        2 => (pattern >> 1) | (pattern >> 2),
        3 => (pattern & (pattern >> 1)) | (pattern >> 2),
        _ => pattern >> 2,
    };
}

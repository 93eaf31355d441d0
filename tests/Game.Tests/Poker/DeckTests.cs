/*
 * Pins down the numbers, shuffles and draws that clients must be able to repeat exactly. Tests
 * that compare sequences use the shared RandomSingleton, so they set its seed first and count
 * draws from there. The others check how a deck refills, how a bag goes round and which bounds
 * belong to a range.
 */
using Faceoff.Engine.Device;

namespace Holdem.Tests;

/// <summary>Random numbers, shuffled decks and random draws of cards, which must be the same on all clients.</summary>
public sealed class DeckTests
{
    /// <summary>Other numbers on another system would pull the clients of a room apart.</summary>
    [Fact]
    public void A_seed_gives_the_same_numbers_for_ever()
    {
        var random = new SeededRandom(-5);
        Assert.Equal([1129121058, 34, -4, 938534808], new[] { random.Next(), random.Next(52), random.Next(-10, 10), (int)(random.NextDouble() * 1e9) });
    }

    [Fact]
    public void A_new_deck_deals_from_the_ace_of_spades_down()
    {
        var deck = new Deck();
        Assert.Equal("AS AH AC AD KS", string.Join(' ', Enumerable.Range(0, 5).Select(_ => deck.Deal().ToShortString())));
    }

    [Fact]
    public void The_same_seed_deals_the_same_cards_and_counts_each_draw()
    {
        var source = RandomSingleton.Instance;
        source.SetSeed(1234);
        var before = source.CurrentCount;
        var first = new Deck();
        first.Shuffle();
        // Shuffling 52 cards takes 51 draws, as the last card has no choice of place. The
        // difference is used so that the test need not know where CurrentCount starts.
        Assert.Equal(51, source.CurrentCount - before);
        source.SetSeed(1234);
        var second = new Deck();
        second.Shuffle();
        Assert.Equal(first.Cards.Select(static card => card.ToShortString()), second.Cards.Select(static card => card.ToShortString()));
        Assert.Equal(52, first.Cards.Select(static card => card.ToShortString()).Distinct().Count());
    }

    /// <summary>A late joiner must skip as many random numbers as another client says, even the highest possible count.</summary>
    [Fact]
    public void Whoever_comes_later_goes_on_drawing_where_the_others_are()
    {
        var source = RandomSingleton.Instance;
        source.SetSeed(1234);
        new Deck().Shuffle();
        _ = (source.NextInt(), source.NextInt(7), source.NextInt(-2, 3), source.NextFloat(), source.NextFloat(2f, 3f));
        // A tuple is evaluated from left to right, so the draws are read before NextInt adds one:
        // 51 for the shuffle and 5 for the line above make 56. The comparison below relies on the
        // same order.
        var (draws, next) = (source.DrawsOfSeed, source.NextInt());
        source.SetSeed(1234, draws);
        Assert.Equal((56, 56, next), (draws, source.DrawsOfSeed, source.NextInt()));
        source.SetSeed(1234, int.MaxValue);
        Assert.Equal(int.MaxValue, source.DrawsOfSeed);
    }

    [Fact]
    public void Chance_in_a_new_run_owes_nothing_to_the_run_before()
    {
        // Each call builds a new world. If the singleton went on with its old sequence in the
        // second one, the numbers would differ.
        Assert.Equal(Draws(), Draws());

        static (int, int) Draws()
        {
            var world = new World(new Machine()) { Random = new SeededRandom(7) };
            return (RandomSingleton.Instance.NextInt(), world.Random.Next());
        }
    }

    [Fact]
    public void A_script_sets_the_deck_and_an_empty_one_refills()
    {
        var deck = new Deck();
        deck.Override([""]);
        Assert.Equal(52, deck.Count);
        deck.Override(["AS", " KD "]);
        Assert.Equal("AS", deck.Deal().ToShortString());
        Assert.Equal("KD", deck.Deal().ToShortString());
        // Both scripted cards are gone, so this deal refills the deck to 52 and takes one.
        deck.Deal();
        Assert.Equal(51, deck.Count);
    }

    [Fact]
    public void Every_item_of_a_bag_comes_once_a_round()
    {
        var bag = new CardShuffleBag<char>(4);
        bag.AddAll(['a', 'b']);
        bag.Add('c', 2);
        for (var round = 0; round < 20; round++)
        {
            // Sorting takes the order out of the comparison: four draws must use up the bag, with
            // c twice, before the next round begins.
            Assert.Equal("abcc", string.Concat(Enumerable.Range(0, 4).Select(_ => bag.Next()).Order()));
        }
    }

    [Fact]
    public void A_range_is_drawn_from_its_lowest_number_on()
    {
        var source = RandomSingleton.Instance;
        // Equal bounds return that number, although the upper bound is otherwise excluded: (-2, 3)
        // gives -2 to 2.
        Assert.Equal(5, source.NextInt(5, 5));
        Assert.All(Enumerable.Range(0, 1000), _ => Assert.InRange(source.NextInt(-2, 3), -2, 2));
        Assert.Throws<AssertionFailedException>(() => source.NextInt(2, 1));
    }
}

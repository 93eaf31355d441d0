/*
 * Prepares a five-seat hand in SitDown, which BenchmarkDotNet runs before it measures each value
 * of Open, and then times the first seat's thinking in Decide. Decide deals nothing, so each call
 * thinks about the same cards on the same table.
 */
using BenchmarkDotNet.Attributes;
using Faceoff.GameCore.Assets;
using Faceoff.GameCore.Scenes.Gallery;

namespace Faceoff.Bench.Poker;

/// <summary>What it costs a frame when a bot makes up its mind, with five seats in the hand.</summary>
[MemoryDiagnoser]
public class BotDecisionBench
{
    private Player bot = null!;

    /// <summary>The open community cards.</summary>
    [Params(0, 3, 5)]
    public int Open { get; set; }

    [GlobalSetup]
    public void SitDown()
    {
        var world = new World();
        world.Machine.Screen.PixelScale = 0f;
        GameAssets.AddTo(world.Resources);
        Exhibit.All.First(static exhibit => exhibit.Name == "TableFive").Open(world);
        for (var i = 0; i < 60; i++) world.Step(1 / 60.0);
        var table = GameController.Instance.Table;
        table.StartNextMatch(shouldIncreaseBlinds: false);
        table.GeneratePlayersHoleAndActionCards(isFirstMatch: false);
        table.DealCommunityCards();
        table.PaySmallBlind();
        table.PayBigBlind();
        // Runs after the cards are dealt and the blinds are paid: 0 stays before the flop, 3 shows
        // the flop, 5 the whole board.
        for (var i = 0; i < Open; i++) table.ShowNextCard();
        bot = table[0];
        // Replaces the random hole cards, so that the decision is about ace and king at each value
        // of Open.
        bot.SetHoleCards(new(Rank.ACE, Suit.SPADES), new(Rank.KING, Suit.HEARTS));
        bot.Mind.SetSeed(1);
    }

    [Benchmark]
    public void Decide() => bot.Mind.DoAIThinking();
}

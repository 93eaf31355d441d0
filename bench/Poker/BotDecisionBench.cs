using BenchmarkDotNet.Attributes;
using Faceoff.Engine;
using Faceoff.GameCore.GameFlow;
using Faceoff.GameCore.Multiplayer;
using Faceoff.GameCore.Shell;
using Faceoff.GameCore.TableOverlays;
using Faceoff.GameCore.TableView;
using Holdem;

namespace Faceoff.Bench.Poker;

/// <summary>What it costs a frame when a bot makes up its mind, with five seats in the hand.</summary>
[MemoryDiagnoser]
public class BotDecisionBench
{
    private Player bot = null!;
    private Pot pot = null!;

    /// <summary>The open community cards.</summary>
    [Params(0, 3, 5)]
    public int Open { get; set; }

    [GlobalSetup]
    public void SitDown()
    {
        var world = new World();
        world.Resources.AddFolder(Path.Combine(AppContext.BaseDirectory, "Assets"));
        var scene = new SceneObject("Table");
        var game = scene.Add<GameController>();
        scene.Add<MultiplayerManager>();
        scene.Add<MenuManager>().currentTableData = TableData.GetTable(1);
        game.playerList = [];
        for (var seat = 0; seat < 5; seat++)
        {
            game.avatars.Add(scene.Add<TableAvatar>());
            game.avatars[seat].abilityButton = scene.Add<HeroAbilityButton>();
            game.playerList.Add(new() { localSeatIndex = seat, heroIndex = (byte)seat });
        }

        var table = game.pokerTable = new(game.playerList, TableData.GetTable(1), dealerPosition: 0);
        table.StartNextMatch(shouldIncreaseBlinds: false);
        table.GeneratePlayersHoleAndActionCards(isFirstMatch: false);
        table.DealCommunityCards();
        table.PaySmallBlind();
        table.PayBigBlind();
        for (var i = 0; i < Open; i++) table.ShowNextCard();
        (bot, pot) = (table[0], table.getPot());
        bot.SetHoleCards(new(Rank.ACE, Suit.SPADES), new(Rank.KING, Suit.HEARTS));
        bot.SetSeed(1);
    }

    [Benchmark]
    public void Decide() => bot.DoAIThinking(pot);
}

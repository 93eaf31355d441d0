/*
 * Checks how FTUEManager turns the text of a tutorial into a table and its commands. ReadScript
 * takes a whole script and yields the players, dealer, blinds and cards, or throws with a message
 * that names the fault. ParsePlayers and ParseLine are also tested alone, on a single line each.
 * Most faulty or special scripts are made by replacing a piece of the shared Script, so its exact
 * wording matters to those tests.
 */
namespace Faceoff.GameCore.Tests.Tutorial;

/// <summary>What the scripts of the tutorials mean.</summary>
public sealed class ScriptTests : TableSceneRun
{
    /// <summary>
    /// The first three lines are preamble: their Players and Dealer must not be taken for the real
    /// ones. A seat reads name, hero, chips, shots left, icon, level and whether a person plays it.
    /// Changing a line here can turn a Replace below into one that finds nothing.
    /// </summary>
    private const string Script =
        """
        A lesson for the tests
        Players: not these
        Dealer: nor this one
        Players: You:cowgirl:1000:3:2:4:True, Doc Brown:DOCTOR:2500:0:1:7:false
        Dealer: Doc Brown
        BigBlind: 20
        PlayCardsFaceUp: true
        Cards: AS, KD,2C
        NumActionCardsEach: 2
        ActionCards:
        TutorialFinished
        Delay: 1
        """;

    [Theory]
    [InlineData("\n")]
    [InlineData("\r\n")]
    public void A_script_sets_up_the_table(string lineEnd)
    {
        // The line ends of a raw string are those of the source file, so both kinds are set
        // explicitly.
        var data = FTUEManager.ReadScript("Test", Script.ReplaceLineEndings(lineEnd));
        Assert.Equal(["You", "Doc Brown"], data.PlayerNames);
        // The dealer is kept as a place in the player list: Doc Brown is second, hence 1.
        Assert.Equal((1, 20, true, 2), (data.dealerPosition, data.bigBlind, data.isCardsFaceUp, data.numActionCardsEach));
        Assert.Equal(["AS", "KD", "2C"], data.cards.Select(static card => card.Trim()));
        Assert.Empty(data.actionCards);

        var players = data.GetPlayers();
        Assert.Equal([false, true], players.Select(static player => player.IsBot));
        Assert.Equal([(byte)Hero.Cowgirl, (byte)Hero.Doctor], players.Select(static player => player.heroIndex));
        Assert.Equal([1000, 2500], players.Select(static player => player.ChipStack));
        // No field of the seat gives this number. You has 3 shots and 0 hands to win, Doc Brown
        // has no shots and needs 2.
        Assert.Equal([0, 2], players.Select(static player => (int)player.HandsLeftToWinToRechargeAbility));
        Assert.Equal([3, 0], players.Select(static player => (int)player.ShotsLeft));
        Assert.Equal((1, 7), (players[1].IconIndex, players[1].Level));
    }

    /// <summary>
    /// The dealer's name must match in case, and a key must start its line. Lines are counted from
    /// 1 with the preamble included, which makes BigBlind the sixth. The last case drops one field
    /// and leaves six.
    /// </summary>
    [Theory]
    [InlineData("Dealer: Doc Brown", "Dealer: doc brown", "Could not find dealer in player list")]
    [InlineData("Dealer: Doc Brown", "Dealer: CHANGE ME", "Could not find dealer in player list")]
    [InlineData("BigBlind: 20", " BigBlind: 20", "Expecting 'BigBlind' at line 6")]
    [InlineData(":7:false", ":7", "A seat needs seven fields:  Doc Brown:DOCTOR:2500:0:1:7")]
    public void A_faulty_set_up_says_what_is_wrong(string right, string wrong, string complaint)
    {
        var fault = Assert.Throws<AssertionFailedException>(() => FTUEManager.ReadScript("Test", Script.Replace(right, wrong, StringComparison.Ordinal)));
        Assert.Equal(complaint, fault.Message);
    }

    [Fact]
    public void Seats_that_name_their_own_cards_are_dealt_them()
    {
        var data = FTUEManager.ReadScript("Test", Script
            .Replace("4:True", "4:True:9H 9C:FairPlay Hotel_6", StringComparison.Ordinal).Replace("7:false", "7:false:JD JS:Snatch_2 Tell", StringComparison.Ordinal)
            .Replace("AS, KD,2C", "AS, 9C, 2C", StringComparison.Ordinal));
        // Hole cards go round the table one at a time: 9H and JD, then 9C and JS. The script's own
        // cards follow, but its 9C is left out because You already holds it. The rest of the deck
        // fills up to 52.
        Assert.Equal(["9H", "JD", "9C", "JS", "AS", "2C"], data.cards.Take(6));
        Assert.Equal(52, data.cards.Distinct().Count());
        // Action cards stay together seat by seat, and one without a number gets _0.
        Assert.Equal(["FairPlay_0", "Hotel_6", "Snatch_2", "Tell_0"], data.actionCards);
    }

    [Fact]
    public void An_unknown_hero_is_replaced()
    {
        var players = FTUEManager.ParsePlayers("Players: You:Cowboy:1:0:0:0:True", out var numBots);
        Assert.Equal((0, (byte)Hero.Cowgirl), (numBots, players[0].heroIndex));
        Assert.Equal(["Cowboy is not a member of the Hero enumeration."], TakeLines(LogLevel.Error));
    }

    /// <summary>
    /// Bars make a line a call-out even if it begins like another command, but not if it is a
    /// comment or a step. Case does not matter, the name ends at the first colon, and a trailing
    /// carriage return is dropped.
    /// </summary>
    [Theory]
    [InlineData(" \r", FTUECommandType.EmptyLine, "")]
    [InlineData("// now | then", FTUECommandType.Comment, "now | then")]
    [InlineData("Step 3: you | me", FTUECommandType.Step, "3,you | me")]
    [InlineData("Delay: a|b|left\r", FTUECommandType.CallOut, "Delay: a|b|left")]
    [InlineData("pausemoves", FTUECommandType.PauseMoves, "")]
    [InlineData("PokerActions : Doc: Bet, 50", FTUECommandType.PokerActions, "Doc: Bet, 50")]
    public void A_line_is_a_command(string line, FTUECommandType command, string content)
    {
        Assert.True(FTUEManager.ParseLine(line, out var actualCommand, out var actualContent));
        Assert.Equal((command, content), (actualCommand, actualContent));
    }

    /// <summary>
    /// A bare number is refused too, although .NET's own enum parsing would accept it. A step needs
    /// its colon.
    /// </summary>
    [Theory]
    [InlineData("Pause Moves: 1", "Pause Moves")]
    [InlineData("26: 1", "26")]
    [InlineData("Step 3", "Step 3")]
    public void Anything_else_is_not(string line, string name)
    {
        Assert.False(FTUEManager.ParseLine(line, out _, out _));
        Assert.Equal([$"{name} is not a member of the CommandType enumeration."], TakeLines(LogLevel.Error));
    }
}

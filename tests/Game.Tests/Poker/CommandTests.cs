/*
 * Sends command texts to seat 0 of a three-handed sit-and-go table and checks what becomes of
 * them. The constructor starts a hand, sets the move count to 5 and passes the turn on, so a text
 * ending in 5 fits the current move. Send gives the text to a new CommandReplay and lets the game
 * run on, after which the tests read the seat, the pot, the error log or the caught notifications.
 * The last tests go the other way and check how commands are written as text.
 */
using Faceoff.GameCore.Test;

namespace Holdem.Tests;

/// <summary>The commands by which clients send moves and choices, and what happens to invalid ones.</summary>
public sealed class CommandTests : TableRun
{
    private readonly List<Notification> replays = [];

    public CommandTests()
    {
        Seat(SitAndGoTable, 5000, 5000, 5000);
        StartHand();
        Table.moveCount = 5;
        NextPlayer();
    }

    [Theory]
    [InlineData("C-5", 100)]
    [InlineData("R-300-5", 300)]
    [InlineData("R-x-400-5", 400)]
    [InlineData("A-5", 5000)]
    public void A_command_makes_the_move(string command, int paid)
    {
        Send(command);
        Assert.Equal(paid, Table[0].AmountInPot);
        Assert.False(Table[0].isWaitingForTurn);
    }

    [Fact]
    public void A_command_waits_for_its_move()
    {
        // The number at the end names the move the command is meant for. As 6 is one ahead of the
        // table's 5, seat 0 still waits after Send, and the same pending command is carried out
        // once the count reaches 6.
        Send("C-6");
        Assert.True(Table[0].isWaitingForTurn);
        Table.moveCount = 6;
        Play(3);
        Assert.False(Table[0].isWaitingForTurn);
    }

    /// <summary>A peer can send anything. None of this may take chips out of the pot or stop the game.</summary>
    [Theory]
    [InlineData("R-0-5")]
    [InlineData("R-99-5")]
    [InlineData("B-0-5")]
    [InlineData("R-99999999999-5")]
    [InlineData("R-5")]
    [InlineData("C-")]
    [InlineData("C")]
    [InlineData("")]
    [InlineData("F-5-300")]
    [InlineData("CAC-1.5-1-5")]
    [InlineData("CHC-2-9-5")]
    [InlineData("CCC--1-5")]
    [InlineData("Delay-1-5")]
    [InlineData("SB-0-1-5")]
    [InlineData("Nonsense-5")]
    public void A_senseless_command_is_logged_and_dropped(string command)
    {
        Send(command);
        Assert.Single(TakeLines(LogLevel.Error));
        // These are the figures from before the command: seat 0 has paid nothing, and a call costs
        // 100. So a raise to 99 is one chip short, and 99999999999 does not even fit into an int.
        Assert.Equal((5000, 150, 100, true), (Table[0].ChipStack, Pot.Amount, Pot.amountToCall, Table[0].isWaitingForTurn));
    }

    [Theory]
    [InlineData("CAC-2-1-5", NotificationType.ReplayChosenActionCard, "2 1 5")]
    [InlineData("CNC-7-5", NotificationType.ReplayChosenNewCard, "7 5")]
    [InlineData("PAC-2-0-5", NotificationType.ReplaySelectedActionCard, "2 0 5")]
    // The chosen player's seat sets the notification's data to null, so an empty text is expected.
    [InlineData("CP-2-5", NotificationType.ReplayChosenPlayer, "")]
    [InlineData("NH-1-5", NotificationType.ReplayChosenNewHand, "1")]
    [InlineData("PA-5", NotificationType.ReplayDoAbility, "")]
    public void A_choice_is_told_to_the_card_that_waits_for_it(string command, NotificationType type, string data)
    {
        NotificationCenter.AddListener(replays.Add, type);
        Send(command);
        var told = Assert.Single(replays).data;
        // The data may be an array, a single value or null, and null is formatted as an empty
        // text.
        Assert.Equal(data, told is int[] numbers ? string.Join(' ', numbers) : $"{told}");
    }

    /// <summary>
    /// A move of -1 leaves out the number at the end, and empty options are dropped, so "5,,7"
    /// becomes CAC-5-7.
    /// </summary>
    [Theory]
    [InlineData(ScriptedCommandType.Bet, "500", 7, "B-500-7", true)]
    [InlineData(ScriptedCommandType.SitOut, "T", 4, "O|T-4", true)]
    [InlineData(ScriptedCommandType.SitOut, "F", 4, "O|F-4", false)]
    [InlineData(ScriptedCommandType.ChooseActionCard, "5,,7", -1, "CAC-5-7", false)]
    [InlineData(ScriptedCommandType.Fold, "", -1, "F", true)]
    public void A_scripts_command_is_written_like_a_players(ScriptedCommandType type, string options, int move, string text, bool isPokerAction)
    {
        var command = new ScriptedCommandInfo { command = type, options = options, ExpectedMoveCount = move };
        Assert.Equal(text, command.ToCommand().Text);
        Assert.Equal(isPokerAction, command.ToCommand().IsPokerAction);
    }

    [Fact]
    public void The_logger_writes_the_hand()
    {
        ActionsLogger.Instance.LogMatchStart(Table);
        Assert.Equal("F-5", ActionsLogger.Instance.LogAction("F", isPokerAction: true));
    }

    private void Send(string command)
    {
        new CommandReplay(Table[0]).ProcessScriptedCommand(command);
        Play(3);
    }
}

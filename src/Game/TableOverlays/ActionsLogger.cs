using System.Text;

namespace Faceoff.GameCore.TableOverlays;

/// <summary>
/// Records every move and choice at the table as a <see cref="PlayerActionCommand"/>, which the other clients receive and replay. Also keeps a record of all
/// hands in this run, which helps developers to find faults.
/// </summary>
public sealed class ActionsLogger : HxInstance<ActionsLogger>
{
    private readonly StringBuilder matchStringBuilder = new();
    private readonly StringBuilder allSession = new();
    private string? lastMatch;

    public ActionsLogger() => DebugViewManager.AddPage(OnDebugView);

    /// <summary>Records a move or choice of the player on turn, and sends it if this client plays for that seat.</summary>
    /// <param name="action">The code of the action, with its parameters.</param>
    /// <param name="isPokerAction">Whether the player's turn ends with the action.</param>
    /// <param name="isForced">Whether this client moves for another player, after a time-out.</param>
    /// <param name="player">The player; null for the one on turn.</param>
    /// <returns>The action, whose text ends with the number of the move.</returns>
    public PlayerActionCommand LogAction(string action, bool isPokerAction = false, bool isForced = false, Player? player = null)
    {
        var game = GameController.Instance;
        var command = new PlayerActionCommand($"{action}-{game.Table.moveCount}");
        matchStringBuilder.Append(command.Text).Append(',');
        player ??= game.CurrentPlayer!;
        if (isPokerAction) game.EndTurnOnScreen(player.localSeatIndex);
        var room = MultiplayerManager.Instance;
        if (room.IsPlayingMultiplayer && (player.localSeatIndex == 0 || isForced || (player.IsBot && room.IsMasterClient)))
        {
            room.SendPlayerAction(command, player);
        }

        return command;
    }

    /// <summary>Begins the record of a hand with the players at the table.</summary>
    public void LogMatchStart(Table table)
    {
        if (matchStringBuilder.Length > 0)
        {
            lastMatch = matchStringBuilder.ToString();
            allSession.Append('\n').Append(lastMatch);
            matchStringBuilder.Clear();
        }

        matchStringBuilder.Append("\nsetup:")
            .AppendJoin(',', table.GetPlayers().Where(static player => !player.isBusted).Select(static player => $"{player.Name},{player.ChipStack}"))
            .Append("\nbigblind:").Append(table.BigBlindAmount)
            .Append("\ndealer:").Append(table.DealerPosition)
            .Append("\nactions:");
    }

    /// <summary>Records every player's chips and number of action cards, to check a replay.</summary>
    public void LogAssertData(Table table, string propertyName) =>
        matchStringBuilder.Append('\n').Append(propertyName).Append(':')
            .AppendJoin('|', table.GetPlayers().Select(static player => $"{player.Name},{player.ChipStack},{player.actionCards.Count}"));

    public void CopyToClipboard(string text) => World.Current.Machine.Clipboard = text;

    private void OnDebugView()
    {
        var gui = World.Current.Gui;
        if (gui.Button("Copy All Session Actions")) CopyToClipboard($"{allSession}\n{matchStringBuilder}");
        if (gui.Button("Copy This Match Actions")) CopyToClipboard(matchStringBuilder.ToString());
        if (gui.Button("Copy Log")) CopyToClipboard(ActionsLogView.GetLogDump());
        if (lastMatch is not null && gui.Button("Copy Last Match Actions")) CopyToClipboard(lastMatch);
    }
}

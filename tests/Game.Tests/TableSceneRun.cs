namespace Faceoff.GameCore.Tests;

/// <summary>A run of the game with nothing in it but the table: no menus, no window and no service.</summary>
public abstract class TableSceneRun : GameRun
{
    protected TableSceneRun(params string[] arguments)
        : base(arguments: arguments) => Game = TableAlone.Build(World);

    protected GameController Game { get; }
    protected static MenuManager Menu => MenuManager.Instance;
    protected static MultiplayerManager Room => MultiplayerManager.Instance;
    protected Table Table => Game.Table;
    protected Pot Pot => Table.getPot();

    /// <summary>Seats players, the local one first.</summary>
    /// <param name="table">What they play at.</param>
    /// <param name="stacks">Their chips.</param>
    /// <param name="introduce">Says who the player of a seat is.</param>
    protected void Seat(TableData table, int[] stacks, Action<Player> introduce)
    {
        Menu.currentTableData = table;
        PlayerList players = [];
        foreach (var (seat, stack) in stacks.Index())
        {
            var player = new Player(((char)('A' + seat)).ToString(), stack) { localSeatIndex = seat, heroIndex = (byte)seat };
            introduce(player);
            players.Add(player);
        }

        Game.pokerTable = new(players, Menu.currentTableData, dealerPosition: 0);
    }
}

namespace Holdem;

/// <summary>The players of a table, or some of them. An index past the end begins again with the first.</summary>
public sealed class PlayerList : List<Player>
{
    public PlayerList()
    {
    }

    public PlayerList(int capacity)
        : base(capacity)
    {
    }

    public PlayerList(IEnumerable<Player> players)
        : base(players)
    {
    }

    public new Player this[int index]
    {
        get => base[Wrap(index)];
        set => base[Wrap(index)] = value;
    }

    /// <summary>Returns the player at an index, and changes the index to the valid range.</summary>
    public Player GetPlayer(ref int index) => base[index = Wrap(index)];

    public void ResetPlayers()
    {
        foreach (var player in this) player.Reset();
    }

    private int Wrap(int index) => ((index % Count) + Count) % Count;
}

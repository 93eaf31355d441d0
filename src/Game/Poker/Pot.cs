namespace Holdem;

/// <summary>A pot: its chips, and the players who have bet.</summary>
public sealed class Pot(int amount, PlayerList playersInPot)
{
    private readonly PlayerList seats = [];

    public Pot()
        : this(0, [])
    {
    }

    /// <summary>Creates the pot of a table, which includes the bets of these players.</summary>
    public Pot(PlayerList seats)
        : this() => this.seats = seats;

    /// <summary>The chips that can be won. Setting a lower number takes rake; a higher one adds chips from outside the table.</summary>
    public int Amount
    {
        get => AmountPaidIn - Raked;
        set
        {
            var all = AmountPaidIn;
            Raked = Math.Max(all - Math.Max(value, 0), 0);
            Add(Math.Max(value - all, 0));
        }
    }

    /// <summary>All chips in the pot, including the rake.</summary>
    public int AmountPaidIn
    {
        get
        {
            var sum = Middle.Chips;
            foreach (var player in seats) sum += player.ChipsInPot;
            return sum;
        }
    }

    /// <summary>The rake taken in this hand.</summary>
    public int Raked { get; private set; }

    /// <summary>The total that a player must have bet in this betting round to stay in the hand.</summary>
    public int amountToCall { get; set; }

    public int SmallBlind { get; set; }

    public int BigBlind { get; set; }

    /// <summary>The chips in the pot that are no player's bet.</summary>
    internal ChipHeap Middle { get; } = new(amount);

    public PlayerList getPlayersInPot() => playersInPot;

    public void Add(int amount) => Middle.Become(Middle.Chips + amount);

    public void AddPlayer(Player player)
    {
        if (!playersInPot.Contains(player)) playersInPot.Add(player);
    }

    /// <summary>Moves all players' bets to <see cref="Middle"/>.</summary>
    internal void Sweep()
    {
        foreach (var player in seats) player.MoveChipsInPotTo(Middle);
    }

    /// <summary>Empties the pot for the next hand.</summary>
    public void Clear()
    {
        Middle.Become(0);
        amountToCall = Raked = 0;
        playersInPot.Clear();
    }

    /// <summary>In the list of players who have bet, replaces one by the player who takes over the seat.</summary>
    public void ReplacePotPlayers(Player oldPlayer, Player newPlayer)
    {
        var index = playersInPot.IndexOf(oldPlayer);
        if (index < 0)
        {
            HxDebug.Log(oldPlayer.Name + " did not do any betting in the pot, so nothing to replace");
            return;
        }

        playersInPot[index] = newPlayer;
        HxDebug.LogSF("Replacing in pot {0} with {1}", oldPlayer.Name, newPlayer.Name);
    }
}

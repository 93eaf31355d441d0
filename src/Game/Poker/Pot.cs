namespace Holdem;

/// <summary>Chips that are played for, and who has put some in.</summary>
public sealed class Pot(int amount, PlayerList playersInPot)
{
    private readonly PlayerList seats = [];

    public Pot()
        : this(0, [])
    {
    }

    /// <summary>The pot of a table, in which all lies that its seats have put in.</summary>
    public Pot(PlayerList seats)
        : this() => this.seats = seats;

    /// <summary>What is left to be won. Less of it is the house's gain, and more comes from outside.</summary>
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

    /// <summary>All that lies here, the house's share as well.</summary>
    public int AmountPaidIn
    {
        get
        {
            var sum = Middle.Chips;
            foreach (var player in seats) sum += player.ChipsInPot;
            return sum;
        }
    }

    /// <summary>What the house has of this hand's chips.</summary>
    public int Raked { get; private set; }

    /// <summary>What a seat must have put in during this betting round to stay in the hand.</summary>
    public int amountToCall { get; set; }

    public int SmallBlind { get; set; }

    public int BigBlind { get; set; }

    /// <summary>Chips that lie before no seat.</summary>
    internal ChipHeap Middle { get; } = new(amount);

    public PlayerList getPlayersInPot() => playersInPot;

    public void Add(int amount) => Middle.Become(Middle.Chips + amount);

    public void AddPlayer(Player player)
    {
        if (!playersInPot.Contains(player)) playersInPot.Add(player);
    }

    /// <summary>Sweeps together what lies before the seats.</summary>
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

    /// <summary>Puts whoever takes over a seat in the place of the one who had it.</summary>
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

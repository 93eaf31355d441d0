namespace Holdem;

/// <summary>Chips that are played for, and who has put some in.</summary>
public sealed class Pot(int amount, PlayerList playersInPot)
{
    private int amountInPot = Math.Max(amount, 0);

    public Pot()
        : this(0, [])
    {
    }

    /// <summary>Never below 0.</summary>
    public int Amount
    {
        get => amountInPot;
        set => amountInPot = Math.Max(value, 0);
    }

    /// <summary>What a seat must have put in during this betting round to stay in the hand.</summary>
    public int amountToCall { get; set; }

    public int SmallBlind { get; set; }

    public int BigBlind { get; set; }

    /// <summary>What the house has taken out of this hand's chips.</summary>
    public int Raked { get; private set; }

    public PlayerList getPlayersInPot() => playersInPot;

    public void Add(int amount) => amountInPot += amount;

    public void AddPlayer(Player player)
    {
        if (!playersInPot.Contains(player)) playersInPot.Add(player);
    }

    /// <summary>Takes the house's share.</summary>
    public void Rake(int amount)
    {
        Amount -= amount;
        Raked += amount;
    }

    /// <summary>Empties the pot for the next hand.</summary>
    public void Clear()
    {
        amountInPot = amountToCall = Raked = 0;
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

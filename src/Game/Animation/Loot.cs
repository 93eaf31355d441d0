namespace Faceoff.GameCore.Animation;

/// <summary>
/// Chips that are carried from one player to another, or into the pot. The rules have moved them at once; on the screen each sum changes when the
/// chips leave it or get there, at the latest when this is disposed of.
/// </summary>
public sealed class Loot : IDisposable
{
    private readonly GameController game = GameController.Instance;
    private readonly Player robbed;
    private readonly Player? thief;
    private readonly int amount;
    private bool isTaken;

    /// <param name="robbed">Whose they were.</param>
    /// <param name="thief">Who gets them; nobody when they go into the pot.</param>
    /// <param name="amount">How many they are.</param>
    public Loot(Player robbed, Player? thief, int amount)
    {
        (this.robbed, this.thief, this.amount) = (robbed, thief, amount);
        game.LootUnderWay.Add(this);
    }

    /// <summary>They leave the first stack.</summary>
    public void Take()
    {
        isTaken = true;
        ShowSums();
    }

    /// <summary>They are there, and everybody sees how many they are and whose they were.</summary>
    public void Deliver()
    {
        Dispose();
        if (thief is null)
        {
            NotificationCenter.Post(NotificationType.StealChips, new Player.CollectedFromPlayerInfo(robbed, null, amount));
            return;
        }

        var texts = World.Current.Localisation;
        var from = robbed.localSeatIndex == 0 ? texts.Get("seat.takenFromYou") : texts.Format("seat.takenFrom", robbed.Name);
        ChipManager.Instance.ShowAtSeat(thief.Avatar, from, amount.WithCommas(), TitledChip.Chips);
    }

    public void Dispose()
    {
        if (game.LootUnderWay.Remove(this)) ShowSums();
    }

    /// <summary>How many more a player is still seen to have than the rules say, or fewer if they are still to come. Nobody stands for the pot.</summary>
    internal int SurplusOf(Player? owner) => (owner == robbed && !isTaken ? amount : 0) - (owner == thief ? amount : 0);

    private void ShowSums()
    {
        if (ActionCard.IsAtTable) game.UpdatePotAndMonies();
    }
}

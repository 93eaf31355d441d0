namespace Faceoff.GameCore.Animation;

/// <summary>
/// Chips that are carried from one player to another, or into the pot. The real stacks and pot have already changed. Those on the screen change when the chips
/// leave or arrive, at the latest when this object is disposed of.
/// </summary>
public sealed class Loot : IDisposable
{
    private readonly GameController game = GameController.Instance;
    private readonly Player robbed;
    private readonly Player? thief;
    private readonly int amount;
    private bool isTaken;

    /// <param name="robbed">The player who has lost the chips.</param>
    /// <param name="thief">The player who gets the chips; null if they go into the pot.</param>
    /// <param name="amount">The number of chips.</param>
    public Loot(Player robbed, Player? thief, int amount)
    {
        (this.robbed, this.thief, this.amount) = (robbed, thief, amount);
        game.LootUnderWay.Add(this);
    }

    /// <summary>Shows that the chips have left the robbed player's stack.</summary>
    public void Take()
    {
        isTaken = true;
        ShowSums();
    }

    /// <summary>Shows that the stolen chips have arrived: in the pot, or at the thief's seat, where a text says how many and from whom.</summary>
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

    /// <summary>
    /// Returns a player's stack on the screen minus the real one. They differ while stolen chips are on their way. Null stands for the pot.
    /// </summary>
    internal int SurplusOf(Player? owner) => (owner == robbed && !isTaken ? amount : 0) - (owner == thief ? amount : 0);

    private void ShowSums()
    {
        if (ActionCard.IsAtTable) game.UpdatePotAndMonies();
    }
}

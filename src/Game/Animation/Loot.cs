namespace Faceoff.GameCore.Animation;

/// <summary>
/// Chips that are carried from one player to another. The rules have moved them at once; on the screen each sum changes when the chips leave it
/// or get there, at the latest when this is disposed of.
/// </summary>
public sealed class Loot : IDisposable
{
    private readonly TableAvatar robbed;
    private readonly TableAvatar thief;
    private readonly int amount;
    private int left;
    private int missing;

    public Loot(TableAvatar robbed, TableAvatar thief, int amount)
    {
        (this.robbed, this.thief, this.amount) = (robbed, thief, amount);
        (left, missing) = (amount, amount);
        robbed.ChipsUnderWay += amount;
        thief.ChipsUnderWay -= amount;
    }

    /// <summary>They leave the first stack.</summary>
    public void Take()
    {
        robbed.ChipsUnderWay -= left;
        left = 0;
        if (ActionCard.IsAtTable) robbed.UpdateChipstack(skipAnimation: false);
    }

    /// <summary>They are there, and everybody sees how many they are and whose they were.</summary>
    public void Deliver()
    {
        Arrive();
        var texts = World.Current.Localisation;
        var from = robbed.localSeatIndex == 0 ? texts.Get("seat.takenFromYou") : texts.Format("seat.takenFrom", robbed.playerNameLabel.Text);
        ChipManager.Instance.ShowAtSeat(thief, from, amount.WithCommas(), TitledChip.Chips);
    }

    public void Dispose()
    {
        Take();
        Arrive();
    }

    private void Arrive()
    {
        thief.ChipsUnderWay += missing;
        missing = 0;
        if (ActionCard.IsAtTable) thief.UpdateChipstack(skipAnimation: false);
    }
}

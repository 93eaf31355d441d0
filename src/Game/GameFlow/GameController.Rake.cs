namespace Faceoff.GameCore.GameFlow;

public sealed partial class GameController
{
    private const float RakeShare = 0.05f;

    /// <summary>Takes the house's share of a cash game's pot, unless the hand was over before the flop.</summary>
    public void RakePot()
    {
        if (CurrentTableType != TableType.CashGame || Table.IsInPreflop) return;
        var pot = Table.getPot();
        var rake = (int)(pot.Amount * RakeShare);
        HxDebug.LogSF("Raking {0}", rake);
        pot.Rake(rake);
        NotificationCenter.Post(NotificationType.RakedChips, rake);
    }
}

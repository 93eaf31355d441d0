namespace Faceoff.GameCore.GameFlow;

/// <content>The house's share of the pot.</content>
public sealed partial class GameController
{
    private const float RakeShare = 0.05f;

    /// <summary>The house has its share of cash games, unless the hand is over before the flop.</summary>
    private bool IsPotRaked => CurrentTableType == TableType.CashGame && !Table.IsInPreflop;

    /// <summary>What the house is going to take from the pot.</summary>
    private int RakeToCome => IsPotRaked ? (int)(Table.getPot().Amount * RakeShare) : 0;

    /// <summary>Takes the house's share from the pot.</summary>
    public void RakePot()
    {
        if (!IsPotRaked) return;
        var rake = RakeToCome;
        HxDebug.LogSF("Raking {0}", rake);
        Table.getPot().Rake(rake);
        NotificationCenter.Post(NotificationType.RakedChips, rake);
    }
}

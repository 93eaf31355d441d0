namespace Faceoff.GameCore.GameFlow;

/// <summary>Lets a jailed seat out again: with the next move that is made during its turn.</summary>
public sealed class JailManager
{
    private static readonly NotificationType[] Moves =
    [
        NotificationType.PlayerAllIn, NotificationType.PlayerBet, NotificationType.PlayerCalled, NotificationType.PlayerChecked,
        NotificationType.PlayerRaised, NotificationType.PlayerFolded,
    ];

    /// <param name="host">The table; the jail closes with it.</param>
    public void Init(Component host)
    {
        foreach (var move in Moves) host.Hear(move, OnDecisionWasMade);
    }

    public void OnDecisionWasMade(Notification note)
    {
        GameController.Instance.CurrentPlayer!.CannotUseActionCardsForBettingRound = false;
        NotificationCenter.Post(NotificationType.UpdateCards);
    }
}

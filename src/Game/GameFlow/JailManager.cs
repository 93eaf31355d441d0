namespace Faceoff.GameCore.GameFlow;

/// <summary>Frees a player from jail after his or her next move. A player in jail can't use action cards.</summary>
public sealed class JailManager
{
    private static readonly NotificationType[] Moves =
    [
        NotificationType.PlayerAllIn, NotificationType.PlayerBet, NotificationType.PlayerCalled, NotificationType.PlayerChecked,
        NotificationType.PlayerRaised, NotificationType.PlayerFolded,
    ];

    /// <param name="host">Listens for the players' moves until it is destroyed.</param>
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

namespace Faceoff.GameCore.GameFlow;

/// <summary>Lets a jailed seat out again: with the next move that is made during its turn.</summary>
public sealed class JailManager : IDisposable
{
    private static readonly NotificationType[] Moves =
    [
        NotificationType.PlayerAllIn, NotificationType.PlayerBet, NotificationType.PlayerCalled, NotificationType.PlayerChecked,
        NotificationType.PlayerRaised, NotificationType.PlayerFolded,
    ];

    public void Init()
    {
        foreach (var move in Moves) NotificationCenter.AddListener(OnDecisionWasMade, move);
    }

    public void Dispose()
    {
        foreach (var move in Moves) NotificationCenter.RemoveListener(OnDecisionWasMade, move);
    }

    public void OnDecisionWasMade(Notification note)
    {
        GameController.Instance.CurrentPlayer!.CannotUseActionCardsForBettingRound = false;
        NotificationCenter.Post(NotificationType.UpdateCards);
    }
}

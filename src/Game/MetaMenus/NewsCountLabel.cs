namespace Faceoff.GameCore.MetaMenus;

/// <summary>Base of the numbers that keep up by themselves: they count anew whenever the player has got, seen or claimed something.</summary>
public abstract class NewsCountLabel : UnseenCountLabel
{
    protected static AchievementsAndMissionsManager Goals => AchievementsAndMissionsManager.Instance;

    /// <summary>The number to show, which is read only after the account is loaded.</summary>
    protected abstract int Unseen { get; }

    public void RefreshUnseenCards() => RefreshUnseenLabel(HxServerManager.Instance.HasFinishedLoadingPlayerData ? Unseen : 0);

    protected override void OnEnable()
    {
        this.Hear(NotificationType.RefreshUnseenCards, OnRefreshUnseenCards);
        this.Hear(NotificationType.RefreshPlayerData, OnRefreshUnseenCards);
        RefreshUnseenCards();
    }

    private void OnRefreshUnseenCards(Notification note) => RefreshUnseenCards();
}

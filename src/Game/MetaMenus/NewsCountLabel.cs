namespace Faceoff.GameCore.MetaMenus;

/// <summary>Base class for labels that count new items, and keep their number up to date.</summary>
public abstract class NewsCountLabel : UnseenCountLabel
{
    protected static AchievementsAndMissionsManager Goals => AchievementsAndMissionsManager.Instance;

    /// <summary>The number of new items. Not read before the account is loaded.</summary>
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

using System.Collections;
using System.Numerics;
using System.Text;
using Faceoff.Engine.Ui;
using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>
/// The menu with the weekly leaderboards, one for each area, such as the saloon. It lists the best players and those around the local player. For a few
/// seconds, it also shows the rewards.
/// </summary>
public sealed class LeaderboardMenu : MenuWithCharacterRapresentative
{
    private const int FIRST_AMOUNT = 10;
    private const int TOTAL_AMOUNT = 50;
    private const float REWARD_PANEL_CLOSE_TIME = 10f;
    private const int NUM_AREAS = 4;

    private const float SlideDistance = 760f;
    private const float SlideTime = 0.35f;
    private const float SlideStep = 0.03f;

    private readonly List<PoolObject> entries = [];
    private Routine? countDown;
    private int closingRewards = -1;

    public ScreenBase screenBase { get; set; } = null!;

    /// <summary>Shown while the leaderboards are loaded.</summary>
    public SceneObject throbbler { get; set; } = null!;

    /// <summary>The template for a row of a leaderboard.</summary>
    public Template leaderboardItemPrefab { get; set; } = null!;

    public UiScrollView scrollView { get; set; } = null!;

    public UiGrid grid { get; set; } = null!;

    public UiLabel areaName { get; set; } = null!;

    public UIElementTransition rewardPanel { get; set; } = null!;

    /// <summary>The rewards, one label for each group of ranks.</summary>
    public IReadOnlyList<UiLabel> rewardLabels { get; set; } = [];

    public UiLabel rewardTimeLeftLabel { get; set; } = null!;

    public TableAreaType areaType { get; private set; }

    protected override string BgMusic => CommonSounds.LEADERBOARD;

    protected override Hero heroRapresentative => Hero.MAX;

    protected override string GreetingsSound => DealerSoundsData.FACEOFF_POKER_OUTRIDERS;

    private static LeaderboardsManager Boards => LeaderboardsManager.Instance;

    private static DateTimeOffset ServerTime => BackendManager.Instance.timeBasedEventHandler.Now;

    protected override void OnCreate() => rewardPanel.RegisterToCallBck(TransitionStatus.Showing, () =>
    {
        MyTween.StopAnimation(rewardPanel, closingRewards);
        closingRewards = MyTween.Wait(rewardPanel, REWARD_PANEL_CLOSE_TIME, () => rewardPanel.Hide());
    });

    public override void Show()
    {
        StateManager.Instance.CurrentState = StateManager.State.Leaderboard;
        SetAreaIndex(0);
        base.Show();
    }

    public void OnLeftButtonMsg() => Turn(-1);

    public void OnRightButtonMsg() => Turn(1);

    protected override void ShowInternal()
    {
        Object.IsActive = true;
        screenBase.Show();
        NotificationCenter.Post(NotificationType.HideInfoBar);
        Load();
        countDown = CoroutineRunner.RunCoroutine(CountDown());
    }

    protected override void HideInternal()
    {
        countDown?.Stop();
        rewardPanel.Hide();
        // Keep the rows until the leaderboard is hidden.
        screenBase.Hide(() =>
        {
            rewardPanel.InstantHide();
            ClearEntries();
            Object.IsActive = false;
        });
        NotificationCenter.Post(NotificationType.ShowInfoBar);
        StateManager.Instance.GotoPreviousState();
    }

    /// <summary>Returns the leaderboard's rows to their pool, unless the game is quitting.</summary>
    protected override void OnDestroy()
    {
        if (!World.IsQuitting) ClearEntries();
    }

    /// <summary>Loads the leaderboards and shows them. If loading fails, the ones that were loaded before are shown.</summary>
    private void Load()
    {
        throbbler.IsActive = true;
        Boards.LoadAllLeaderBoards(FIRST_AMOUNT, TOTAL_AMOUNT, _ =>
        {
            throbbler.IsActive = false;
            if (Object.IsActive) UpdateView(0);
        });
    }

    private void Turn(int way)
    {
        SetAreaIndex(((int)areaType + way + NUM_AREAS) % NUM_AREAS);
        if (!throbbler.IsActive) UpdateView(way);
    }

    private void SetAreaIndex(int areaIndex)
    {
        areaType = (TableAreaType)areaIndex;
        areaName.Key = $"areas.{areaIndex}.name";
    }

    /// <param name="way">The side from which the rows slide in: -1 for left, 1 for right, 0 for none.</param>
    private void UpdateView(int way)
    {
        ClearEntries();
        var board = Boards.GetDataAt(areaType, TableType.CashGame);
        foreach (var player in board?.players ?? []) CreateEntry(player, board);
        FillRemainingEntries(board);
        grid.Reposition();
        scrollView.ResetPosition();
        if (way != 0) SlideIn(way);
        ShowRewards(board);
    }

    /// <summary>Adds empty rows for the free ranks. The first one says how to earn a rank, or that the leaderboard couldn't be loaded.</summary>
    private void FillRemainingEntries(HxServerLeaderboardsDataCollector? board)
    {
        var last = board?.players is [.., var player] ? player.Rank : 0;
        for (var rank = last + 1; rank <= TOTAL_AMOUNT; rank++)
        {
            var words = rank > last + 1 ? "" : World.Localisation.Get(board is null ? "weeklyLeaderboards.unknown" : "weeklyLeaderboards.freePlace");
            CreateEntry(new("", rank, "", words, 0), board);
        }
    }

    private void CreateEntry(HxServerLeaderboardData player, HxServerLeaderboardsDataCollector? board)
    {
        var entry = Pool.Get(leaderboardItemPrefab, TOTAL_AMOUNT).Spawn(grid.Object);
        entry.Object.LocalScale = Vector3.One;
        entries.Add(entry);
        var isMe = player.UserId.Length > 0 && player.UserId == BackendManager.Instance.UserId;
        entry.Object.Require<LeaderboardEntry>().SetData(isMe, player, board?.rewards.GetRewardGroup(player.Rank));
    }

    private void ClearEntries()
    {
        foreach (var entry in entries) entry.Despawn();
        entries.Clear();
    }

    /// <summary>Slides in the leaderboard's visible rows.</summary>
    private void SlideIn(int way)
    {
        foreach (var (index, entry) in entries.Take(8).Index())
        {
            var home = entry.Object.LocalPosition;
            entry.Object.LocalPosition = home with { X = way * SlideDistance };
            MyTween.MoveTo(entry, home, SlideTime, SlideStep * index, coordinateSystem: MyTween.CoordinateSystem.Local);
        }
    }

    private void ShowRewards(HxServerLeaderboardsDataCollector? board)
    {
        if (board is null) return;
        var text = new StringBuilder();
        foreach (var (label, group) in rewardLabels.Zip(board.rewards.Groups))
        {
            LeaderboardRewards.AppendRewardGroup(text.Clear(), group, ", ");
            label.Text = text.ToString();
        }

        rewardPanel.Show();
    }

    /// <summary>Shows the time until the end of the week, and then loads the new leaderboards.</summary>
    private IEnumerator CountDown()
    {
        while (true)
        {
            var end = GameWeek.End(GameWeek.Of(ServerTime));
            for (var left = end - ServerTime; left > TimeSpan.Zero; left = end - ServerTime)
            {
                rewardTimeLeftLabel.Text = World.Localisation.Format("weeklyLeaderboards.timeLeft", left.Days, left.Hours, left.Minutes, left.Seconds);
                yield return Wait.Seconds(1f);
            }

            Load();
        }
    }
}

using System.Collections;
using System.Globalization;
using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>
/// The info bar with the player's chips, gold and level: a row in the menus, a column at a table. Code that needs it posts <see
/// cref="NotificationType.ShowInfoBar"/>, and later <see cref="NotificationType.HideInfoBar"/>; these requests are counted. The info bar also appears while a
/// number in it changes.
/// </summary>
public sealed partial class Infobar : Component
{
    public enum DistributionType
    {
        Horizontal = 0,
        Vertical = 1,
    }

    private const float Gap = 20f;
    private const float Margin = 10f;

    private int showCount;

    /// <summary>The template for a counter in the info bar.</summary>
    public Template infoBarElementPrefab { get; set; } = null!;

    /// <summary>Holds the info bar's counters, in the corner of the screen.</summary>
    public SceneObject infobarAnchor { get; set; } = null!;

    /// <summary>The positions of <see cref="infobarAnchor"/>: for a row of counters in the menus, and for a column of counters at a table.</summary>
    public Vector3[] anchorPositions { get; set; } = new Vector3[2];

    /// <summary>The background of the info bar's counters at a table, where they form a column.</summary>
    public SceneObject columnGround { get; set; } = null!;

    public InfoBarElementsContainer infoBarElementsContainer { get; private set; } = null!;

    /// <summary>Where the info bar's counters go to hide, as a row and as a column.</summary>
    public Vector3[] containerHiddenPositions { get; set; } = [new(0f, 70f, 0f), new(-240f, 0f, 0f)];

    public UIElementTransition settingsButtonElement { get; set; } = null!;

    public Action? chipsEventDelegate { get; set; }

    public Action? goldEventDelegate { get; set; }

    public InfoBarElement chipsInfoBarElement { get; private set; } = null!;

    public InfoBarElement goldInfoBarElement { get; private set; } = null!;

    public InfoBarElement xpInfoBarElement { get; private set; } = null!;

    private ScreenBase screen = null!;

    private static bool IsLoaded => HxServerManager.Instance.HasFinishedLoadingPlayerData;

    /// <summary>
    /// Shows the info bar until <see cref="Hide"/> has been called as often as this method. A surplus call of Hide would cancel the next call of this method.
    /// </summary>
    public void Show()
    {
        // Arrange the info bar's counters anew: after a table, they may still form a column.
        Distribute(CheckDistribution());
        showCount++;
        ContractSettings(MenuManager.Instance.IsBackButtonShowing());
        if (showCount != 1) return;
        screen.Show();
        RaiseOverdueLevel();
    }

    public void Hide()
    {
        if (--showCount > 0) return;
        screen.Hide();
        settingsButtonElement.Hide();
    }

    /// <summary>Shows the player's present chips, gold and XP. Counters that are still changing aren't touched.</summary>
    public void Refresh()
    {
        if (!IsLoaded) return;
        if (chipsInfoBarElement.count is not { IsRunning: true }) Set(chipsInfoBarElement, PlayerData.currency.chips!.visualVal);
        if (goldInfoBarElement.count is not { IsRunning: true }) Set(goldInfoBarElement, PlayerData.currency.gold!.visualVal);
        if (!IsGainingXp) RefreshXp();
    }

    public void Distribute(DistributionType distribution)
    {
        // At a table on a narrow screen, the info bar shrinks like the seats, so as not to cover them.
        var scale = distribution == DistributionType.Vertical ? ScaleToFitOnDifferentAspectRatios.SmallerAspectRatioScaleFactor : 1f;
        infobarAnchor.LocalPosition = anchorPositions[(int)distribution] * scale;
        infobarAnchor.LocalScale = new(scale);
        infoBarElementsContainer.ChangeTransitionHiddenPosition(containerHiddenPositions[(int)distribution]);
        var size = chipsInfoBarElement.localSize;
        var first = new Vector3(Margin + size.X / 2f, -Margin - size.Y / 2f, 0f);
        var step = distribution == DistributionType.Horizontal ? new Vector3(size.X + Gap, 0f, 0f) : new Vector3(0f, -size.Y, 0f);
        columnGround.IsActive = distribution == DistributionType.Vertical;
        chipsInfoBarElement.Object.LocalPosition = first;
        goldInfoBarElement.Object.LocalPosition = first + step;
        xpInfoBarElement.Object.LocalPosition = first + 2f * step;
    }

    public static DistributionType CheckDistribution() => MenuManager.IsInMainMenu ? DistributionType.Horizontal : DistributionType.Vertical;

    /// <summary>Shows or hides the settings button. It is hidden at a table, which has another one, and while the back button takes its place.</summary>
    public void ContractSettings(bool contract)
    {
        if (contract || showCount <= 0 || !MenuManager.IsInMainMenu) settingsButtonElement.Hide();
        else settingsButtonElement.Show();
    }

    public void OnChangedLanguage()
    {
        if (IsLoaded) ShowLevel();
    }

    protected override void OnCreate()
    {
        DebugViewManager.AddPage(OnDebugView, this);
        screen = Object.Require<ScreenBase>();
        this.Hear(NotificationType.ShowInfoBar, OnShowInfoBar);
        this.Hear(NotificationType.HideInfoBar, OnHideInfoBar);
        this.Hear(NotificationType.InfoBarDistribution, OnDistribution);
        this.Hear(NotificationType.ChipsChanged, OnChipsChanged);
        this.Hear(NotificationType.GoldChanged, OnGoldChanged);
        this.Hear(NotificationType.XPChanged, OnXpChanged);
        infoBarElementsContainer = new(infobarAnchor);
        columnGround.SetParent(infoBarElementsContainer.transform);
        chipsInfoBarElement = Make(Chips, chipsEventDelegate);
        goldInfoBarElement = Make(Gold, goldEventDelegate);
        xpInfoBarElement = Make(Level, null);
        Distribute(CheckDistribution());
    }

    protected override void OnEnable()
    {
        this.Hear(NotificationType.RefreshPlayerData, OnRefreshPlayerData);
        StartRoutine(PointAtFreeChips());
    }

    private IEnumerator PointAtFreeChips()
    {
        while (true)
        {
            chipsInfoBarElement.Attention(AdManager.InstanceIfAny?.IsAdAvailableRewarded() is true);
            yield return Wait.Seconds(1f);
        }
    }

    private static void Set(InfoBarElement counter, int value)
    {
        counter.value = value;
        counter.SetLabelText(value.ToString("n0", CultureInfo.InvariantCulture));
    }

    private InfoBarElement Make(string icon, Action? more)
    {
        var counter = infoBarElementPrefab.Clone(infoBarElementsContainer.transform).Require<InfoBarElement>();
        counter.Init(icon, more);
        counter.progressGround.IsActive = icon == Level;
        if (icon == Level) counter.textLabel.Alignment = AnchorSide.Center;
        // Leave space for the "+" at the end of the counter.
        else counter.textLabel.Size -= new Vector2(22f, 0f);
        return counter;
    }

    private void OnShowInfoBar(Notification note)
    {
        Refresh();
        Show();
    }

    private void OnHideInfoBar(Notification note) => Hide();

    private void OnDistribution(Notification note) => Distribute((DistributionType)note.data!);

    private void OnRefreshPlayerData(Notification note)
    {
        Refresh();
        if (showCount > 0) RaiseOverdueLevel();
    }
}

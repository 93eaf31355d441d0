using System.Globalization;
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Shell;

/// <summary>The menu where the player chooses an area and a buy-in, and then gets a table in this area for this buy-in.</summary>
public sealed class GamePreferancesMenu : MenuBehindDoors
{
    private const string AreaKey = "PreferedArea";
    private const float AreaMoveTime = 0.5f;

    private static readonly Color32 OutOfReach = Color32.Parse("7A7068");

    private TableData[] tablesData = [];
    private TableAreaRank[] tableAreaRanks = [];
    private MinMaxBuyinData cashGameMinMaxBuyin = null!;
    private bool isTournament;
    private int _currentArea;
    private int selectedBuyin;
    private int areaBgAnimId = -1;

    /// <summary>The framed picture of the chosen area.</summary>
    public ScreenBase AreascreenView { get; set; } = null!;

    /// <summary>The parts shared by cash games and tournaments, such as the arrows.</summary>
    public ScreenBase genericView { get; set; } = null!;

    public ScreenBase cashGameButtonsScreenView { get; set; } = null!;

    public ScreenBase tournamentButtonsView { get; set; } = null!;

    /// <summary>The scroll bar for the backgrounds of the table areas: 0 shows the first area, 1 the last.</summary>
    public UiScrollBar areaBgScrollBar { get; set; } = null!;

    /// <summary>The backgrounds of the areas with poker tables, side by side.</summary>
    public UiSprite[] areaBgSprites { get; set; } = [];

    /// <summary>Holds the pictures of the areas, and moves behind a frame that shows one of them.</summary>
    public SceneObject areaPictures { get; set; } = null!;

    /// <summary>The pictures of the table areas, side by side.</summary>
    public UiSprite[] areaThumbnailSprites { get; set; } = [];

    public UiLabel areaTitleLabel { get; set; } = null!;

    /// <summary>The prices on the buttons, in the order of <see cref="MinMaxBuyinData.BuyinType"/>.</summary>
    public UiLabel[] cashGameButtonsLabels { get; set; } = [];

    public UiLabel tournamentGameButtonLabel { get; set; } = null!;

    /// <summary>The text "Back to the table", shown instead of the price if the player still has a seat in the tournament.</summary>
    public UiLabel wayBackLabel { get; set; } = null!;

    public UiLabel fixedBuyinLabel { get; set; } = null!;

    /// <summary>The area's tournament in which a seat is kept for the player; null if none is.</summary>
    private TableData? OwnTournament => isTournament && KeptPlace.Current?.Table is { } kept && kept.tableArea == currentArea ? kept : null;

    /// <summary>The area that was shown last, stored for the next start.</summary>
    public static int AreaPrefs
    {
        get => HxPrefs.Instance.GetInt(AreaKey);
        set
        {
            HxPrefs.Instance.SetInt(AreaKey, value);
            HxPrefs.Instance.Save();
        }
    }

    /// <summary>The index of the shown area. After the last comes the first again.</summary>
    public int currentArea
    {
        get => _currentArea;
        set
        {
            var count = tableAreaRanks.Length;
            _currentArea = value >= count ? 0 : value < 0 ? count - 1 : value;
            if (AreaPrefs != _currentArea) AreaPrefs = _currentArea;
            MoveBackground();
            ShowArea();
            UpdateSelectedBuyinAndLabel(MinMaxBuyinData.BuyinType.Min);
        }
    }

    public void Show(bool isTournament)
    {
        this.isTournament = isTournament;
        Show();
    }

    /// <summary>Called when an arrow is clicked, whose name says left or right.</summary>
    public void OnChangeAreaButtonMsg(SceneObject button) =>
        currentArea += button.Name.Contains("Left", StringComparison.Ordinal) ? -1 : 1;

    /// <summary>Called when a buy-in is chosen; the button's name says which.</summary>
    public void OnReadyButtonMsg(SceneObject button)
    {
        if (!button.Name.Contains("Tournament", StringComparison.Ordinal)) UpdateSelectedBuyinAndLabel(BuyinOf(button.Name));
        if (!MultiplayerManager.Instance.IsConnecting) CheckBuyInAndProceedToTable();
    }

    public void CheckBuyInAndProceedToTable()
    {
        if (OwnTournament is null && (PlayerData.currency.chips is not { } chips || chips.serverCachedVal < selectedBuyin))
        {
            TellOfMissingChips();
            return;
        }

        // A player without a name is asked for one first. The menu stays as it is, so that the player can choose again.
        if (MenuManager.Instance.connectDialog.ShowSetDisplayNameDialogIfEmpty()) return;
        StateManager.Instance.CurrentState = StateManager.State.WaitingToConnectToTable;
        genericView.Hide();
        cashGameButtonsScreenView.Hide();
        tournamentButtonsView.Hide();
        var table = OwnTournament ?? FindSuitableTable();
        MenuManager.LaunchTable(table, isTournament ? table.sitAndGoStartingChips : selectedBuyin);
    }

    /// <summary>Says which seats the player can still pay for, or offers free chips if there are none.</summary>
    public static void TellOfMissingChips()
    {
        if (AdProviderEngine.IsBroke)
        {
            Interface.Get<FreeChipsDialog>().Offer();
            return;
        }

        var (texts, cheapest) = (World.Current.Localisation, TableData.GetTable(1));
        ModalDialogInfo.Tell(
            "buyinDialog.notEnoughChips.title",
            texts.Format("buyinDialog.notEnoughChips.text", texts.Get($"areas.{cheapest.tableArea}.name"), cheapest.MinBuyIn.WithCommas()));
    }

    /// <summary>Returns a table for the area and the buy-in that the player has chosen.</summary>
    public TableData FindSuitableTable()
    {
        HxDebug.LogSF("Finding suitable table with a Buyin of: {0}", selectedBuyin);
        var suitable = Array.FindAll(tablesData, table => table.tableArea == currentArea && Suits(table));
        if (suitable.Length == 0)
        {
            HxDebug.LogErrorSF("No Table was found. This should never happen. Using tableData[0] : {0}.", tablesData[0].tableName);
            return tablesData[0];
        }

        // Prefer the table of the player's current mission.
        var missionTable = AchievementsAndMissionsManager.Instance.missions.CurrentMission is { IsComplete: false } mission ? mission.tableNumber : 0;
        var table = Array.Find(suitable, table => table.tableNumber == missionTable) ?? World.Random.GetItems(suitable, 1)[0];
        HxDebug.LogSF("Chosen Table: {0}", table.tableName);
        return table;
    }

    protected override void OnCreate()
    {
        tablesData = TableData.GetAllTableData();
        tableAreaRanks = [.. tablesData.GroupBy(static table => table.tableArea).Select(static area => new TableAreaRank([.. area]))];
        currentArea = AreaPrefs;
    }

    protected override void OnEnable()
    {
        this.Hear(NotificationType.ChangedLanguage, OnChanged);
        // Prices that the player can't pay are grey: update them when the balance changes.
        this.Hear(NotificationType.ChipsChanged, OnChanged);
    }

    /// <summary>Shows the menu at once, behind the previous menu's pictures, which move away.</summary>
    protected override void Enter(Action onHalfWay) => onHalfWay();

    protected override void ShowInternal()
    {
        Object.IsActive = true;
        currentArea = AreaPrefs;
        AreascreenView.Show();
        genericView.Show();
        // Hide the other game type's buttons, which may still be visible.
        (isTournament ? cashGameButtonsScreenView : tournamentButtonsView).InstantHide();
        (isTournament ? tournamentButtonsView : cashGameButtonsScreenView).Show();
    }

    protected override void HideInternal()
    {
        genericView.Hide();
        cashGameButtonsScreenView.Hide();
        tournamentButtonsView.Hide();
        AreascreenView.Hide(() =>
        {
            if (!IsSeenThroughDoors) PutAway();
        });
        // Remove the busy overlay if the player comes back without having reached a table.
        MenuManager.throbbler.Hide();
    }

    private static string BuyinTextFormat(int buyin, string prefix = "", string sufix = "") =>
        string.Create(CultureInfo.InvariantCulture, $"{prefix}{buyin / 1000}k{sufix}");

    private static MinMaxBuyinData.BuyinType BuyinOf(string buttonName)
    {
        foreach (var type in Enum.GetValues<MinMaxBuyinData.BuyinType>())
        {
            if (buttonName.Contains(type.ToString(), StringComparison.Ordinal)) return type;
        }

        HxDebug.LogErrorSF("Invalid Button Name: {0}", buttonName);
        return MinMaxBuyinData.BuyinType.Min;
    }

    private bool Suits(TableData table) => isTournament
        ? table.type == TableType.SitAndGo && table.sitAndGoBuyin == selectedBuyin
        : table.type == TableType.CashGame && table.MinBuyIn <= selectedBuyin && selectedBuyin <= table.MaxBuyIn;

    private void OnChanged(Notification note)
    {
        ShowArea();
        ShowHint();
    }

    private void MoveBackground()
    {
        MyTween.StopAnimation(CoroutineRunner.Instance, areaBgAnimId);
        areaBgAnimId = MyTween.ValueTo(
            CoroutineRunner.Instance, areaBgScrollBar.Value, _currentArea / (tableAreaRanks.Length - 1f), AreaMoveTime,
            ShowPlace, ease: MyTween.Ease.InOutSine);
    }

    /// <summary>Scrolls the pictures and backgrounds of the areas with poker tables, and deactivates those that aren't visible.</summary>
    /// <param name="way">The position to show: 0 is the first area, 1 the last.</param>
    private void ShowPlace(float way)
    {
        areaBgScrollBar.Value = way;
        var place = way * (areaThumbnailSprites.Length - 1);
        areaPictures.LocalPosition = new(-place * areaThumbnailSprites[0].Width, 0f, 0f);
        for (var i = 0; i < areaThumbnailSprites.Length; i++)
            areaThumbnailSprites[i].Object.IsActive = areaBgSprites[i].Object.IsActive = MathF.Abs(place - i) < 0.999f;
    }

    private void ShowArea()
    {
        var area = tableAreaRanks[_currentArea];
        areaTitleLabel.Key = $"areas.{area.area}.name";
        var isPaid = OwnTournament is not null;
        ShowPrice(tournamentGameButtonLabel, area.GetSitAndGoBuyin(), isPaid);
        (tournamentGameButtonLabel.Object.IsActive, wayBackLabel.Object.IsActive) = (!isPaid, isPaid);
        cashGameMinMaxBuyin = area.GetMinMaxBuyins();
        for (var i = 0; i < cashGameButtonsLabels.Length; i++) ShowPrice(cashGameButtonsLabels[i], cashGameMinMaxBuyin.buyinAmount[i]);
    }

    /// <summary>Shows a price, in grey if the player can't pay it.</summary>
    private static void ShowPrice(UiLabel sum, int price, bool isPaid = false)
    {
        var canPay = isPaid || !(PlayerData.currency.chips?.serverCachedVal < price);
        sum.Text = BuyinTextFormat(price);
        sum.Alpha = canPay ? 1f : 0.6f;
        sum.Object.Parent!.Require<UiSprite>().Color = canPay ? Color32.White : OutOfReach;
    }

    private void UpdateSelectedBuyinAndLabel(MinMaxBuyinData.BuyinType type)
    {
        selectedBuyin = isTournament ? tableAreaRanks[_currentArea].GetSitAndGoBuyin() : cashGameMinMaxBuyin.buyinAmount[(int)type];
        ShowHint();
    }

    /// <summary>Shows the hint above the buttons, such as a tournament's prizes.</summary>
    private void ShowHint()
    {
        if (OwnTournament is { } own)
        {
            fixedBuyinLabel.Text = World.Localisation.Format("gamePreferancesMenu.buyin.placeKept", own.sitAndGoBuyin.InMoney());
            return;
        }

        var tournament = isTournament ? Array.Find(tablesData, table => table.tableArea == _currentArea && Suits(table)) : null;
        fixedBuyinLabel.Text = tournament is null
            ? World.Localisation.Get("gamePreferancesMenu.buyin.cashGame")
            : World.Localisation.Format(
                "gamePreferancesMenu.buyin.tournament", tournament.sitAndGoFirstPrize.InMoney(), tournament.sitAndGoSecondPrize.InMoney());
    }
}

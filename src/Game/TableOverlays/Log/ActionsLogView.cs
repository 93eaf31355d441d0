using System.Numerics;
using Faceoff.Engine.Input;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.TableOverlays;

/// <summary>The log at the side of the table: it tells what has happened in this game, the newest on top.</summary>
public sealed partial class ActionsLogView : HxInstanceMB<ActionsLogView>
{
    /// <summary>The most entries that the log keeps. When the log is full, each new entry replaces the oldest one.</summary>
    public const int MAX_OBJECTS = 50;

    internal const string ToggledOnKey = "IsActionLogViewToggledOn";

    private const int HIDDEN_POSY = -740;
    private const float SlideTime = 0.25f;
    private const float RowGap = 5f;
    private const float LineHeight = 36f;
    private const int LinesInPool = 20;

    /// <summary>The seconds for which the log stays where the player has scrolled it.</summary>
    private const float TimeToRead = 3f;

    private readonly List<PoolObject> poolObjects = [];
    private PlayerTurnLogItem? _currentTurn;
    private Player? currentPlayer;
    private float offset;
    private int matchNumber;
    private bool scrollViewDragged;
    private int returnId = -1;
    private LogFile logFile = null!;

    public UiScrollView scrollView { get; set; } = null!;

    /// <summary>Holds the log, and slides in and out with it.</summary>
    public SceneObject scrollViewMover { get; set; } = null!;

    public Template playerLogItemPrefab { get; set; } = null!;

    public Template pokerLogItemPrefab { get; set; } = null!;

    /// <summary>The button that shows and hides the log.</summary>
    public SceneObject toggleButton { get; set; } = null!;

    /// <summary>Explains a clicked log entry.</summary>
    public LogItemMoreInfo moreInfo { get; set; } = null!;

    public bool IsToggleInProgress { get; private set; }

    /// <summary>Whether the log is shown. This is stored for the next table.</summary>
    public bool IsToggledOn
    {
        get => HxPrefs.Instance.GetInt(ToggledOnKey) == 1;
        private set
        {
            HxPrefs.Instance.SetInt(ToggledOnKey, value ? 1 : 0);
            HxPrefs.Instance.Save();
        }
    }

    /// <summary>Returns all that the log file of this run holds.</summary>
    public static string GetLogDump() => InstanceIfAny?.logFile.ReadAll() ?? "";

    public void AppendToLogFile(string text) => logFile.Append(Clock.LocalNow, text);

    /// <summary>Shows or hides the log's button, as the player has chosen.</summary>
    public void Offer(bool isOffered)
    {
        toggleButton.IsActive = isOffered;
        if (!isOffered && IsToggledOn) OnToggleOffMsg();
    }

    public void OnToggleMsg()
    {
        if (IsToggleInProgress) return;
        if (IsToggledOn) OnToggleOffMsg();
        else OnToggleOnMsg();
    }

    public void OnToggleOnMsg() => Slide(isOn: true);

    public void OnToggleOffMsg() => Slide(isOn: false);

    /// <summary>Adds a line about something that concerns all players, such as a new hand.</summary>
    public void AddPokerLogAction(string text)
    {
        _currentTurn = null;
        var line = Pool.Get(pokerLogItemPrefab, LinesInPool).Spawn(scrollView.Object);
        line.Object.GetInChildren<UiLabel>(includeInactive: true)!.Text = text;
        Place(line, LineHeight);
        ResetToTop(slowly: false);
    }

    /// <summary>Returns the log's row for a player's next action: the latest row if it is still empty, otherwise a new one.</summary>
    public PlayerTurnLogItem GetLogItemForPlayer(Player player)
    {
        if (_currentTurn is not { IsEmpty: true })
        {
            _currentTurn = (PlayerTurnLogItem)Pool.Get(playerLogItemPrefab, MAX_OBJECTS + 1).Spawn(scrollView.Object);
            Place(_currentTurn, _currentTurn.Height + RowGap);
            PlayerTurnLogItem.ComeIn(_currentTurn);
        }

        _currentTurn.SetData(player);
        return _currentTurn;
    }

    /// <summary>Scrolls the log to its newest entry, unless the player reads an older one.</summary>
    public void ResetToTop(bool slowly)
    {
        // Don't interrupt a player who scrolls with the mouse wheel.
        if (!scrollViewDragged && scrollView.Momentum == default) scrollView.PullContentTo(Top(), slowly ? 8f : 24f);
    }

    public void ForcedResetToTop()
    {
        scrollViewDragged = false;
        ResetToTop(slowly: true);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        if (!Object.IsAlive) return;
        scrollViewMover.LocalPosition = new(0f, HIDDEN_POSY, 0f);
        scrollViewMover.IsActive = false;
        scrollView.DragStarted += OnDragStarted;
        scrollView.DragEnded += WaitForReader;
        scrollView.Rested += WaitForReader;
        logFile = new(World.Machine.DataFolder, HxPrefs.Instance.GetString(PlayerData.LastNameKey));
        Keep(logFile);
        Listen();
        Log.Read(this, OnLogged);
        var machine = World.Machine;
        HxDebug.LogSF(
            "{0:yyyy-MM-dd}, build {1}, {2}, {3}, {4}",
            Clock.LocalNow, VersionChecker.LocalBundleVersion, machine.SystemName, machine.Model, machine.GraphicsCard);
        DebugViewManager.AddPage(OnDebugView, this);
        Offer(SettingsDialogSectionBase.IsOn(SettingsDialog.enableGameLogKey));
    }

    protected override void OnEnable()
    {
        IsToggleInProgress = false;
        if (IsToggledOn) OnToggleOnMsg();
        else if (scrollViewMover.IsActive) OnToggleOffMsg();
    }

    private void Slide(bool isOn)
    {
        (IsToggleInProgress, IsToggledOn) = (true, isOn);
        toggleButton.Require<UiButton>().KeyRole = isOn ? KeyRole.Close : KeyRole.None;
        moreInfo.OnClick();
        scrollViewMover.IsActive = true;
        scrollViewDragged = false;
        if (isOn) scrollView.MoveContentTo(Top());
        MyTween.ValueTo(
            this, scrollViewMover.LocalPosition.Y, isOn ? 0f : HIDDEN_POSY, SlideTime, MoveTo, ease: isOn ? MyTween.Ease.OutCubic : MyTween.Ease.InCubic,
            onComplete: () => (IsToggleInProgress, scrollViewMover.IsActive) = (false, isOn));

        void MoveTo(float y) => scrollViewMover.LocalPosition = new(0f, y, 0f);
    }

    private void OnDragStarted()
    {
        scrollViewDragged = true;
        MyTween.StopAnimation(this, returnId);
    }

    private void WaitForReader()
    {
        OnDragStarted();
        returnId = MyTween.Wait(this, TimeToRead, ForcedResetToTop);
    }

    /// <summary>Returns the position to which the log is scrolled to show its newest entry.</summary>
    private Vector3 Top()
    {
        var (content, place) = (UiBounds.Below(scrollView.Object), scrollView.Object.LocalPosition);
        return content.IsEmpty ? place : place with { Y = place.Y + scrollView.Panel.LocalMax.Y - content.Max.Y };
    }

    private void OnLogged(LogLine line)
    {
        if (line.Level != LogLevel.Warning) AppendToLogFile(Logger.Describe(line));
    }

    /// <summary>Adds a player's row, or a line about all players, on top of the log. Removes the oldest entry if there are too many.</summary>
    private void Place(PoolObject item, float height)
    {
        if (poolObjects.Count == MAX_OBJECTS)
        {
            poolObjects[0].Despawn();
            poolObjects.RemoveAt(0);
        }

        poolObjects.Add(item);
        item.Object.LocalPosition = new(0f, offset + (height / 2f), 0f);
        offset += height;
    }
}

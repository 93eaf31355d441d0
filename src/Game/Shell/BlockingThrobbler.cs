using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Shell;

/// <summary>
/// The busy overlay: covers the screen while the player has to wait, and says what for. One call of <see cref="Hide"/> hides it, however often it was shown.
/// </summary>
public sealed class BlockingThrobbler
{
    public const string TemplatePath = "Prefabs/ConnectingThrobbler";
    internal const int Depth = 3000;

    /// <summary>The y position of the busy overlay's message, in the menus and on the splash screen.</summary>
    private const float Height = -194f, HeightOnSplash = -262f;

    /// <summary>Seconds before the busy overlay becomes visible. Most purchases take less time, and need no message.</summary>
    private const float Patience = 0.4f;

    private static readonly string[] Msg =
        ["loading", "connecting", "reconnecting", "settingPlayer", "waitingForInternet", "initiatePurchase", "validatingPurchase", "untrustedService"];

    private readonly SceneObject throbblerPanel;
    private readonly ScreenBase screenView;
    private readonly UiLabel msgLabel;
    private readonly UiLabel tableLabel;
    private readonly SceneObject leaveButton;
    private readonly SceneObject scenery;
    private readonly List<WaitingForPlayerSlot> slots = [];
    private int unveiling = -1;
    private bool isForPurchase;

    public BlockingThrobbler()
    {
        throbblerPanel = new SceneObject("UI - Throbbler_Panel - Layer 3000") { Layer = Layer.UI, LocalScale = new(UiRoot.Scale) };
        throbblerPanel.Add<UiPanel>(static panel => panel.Depth = Depth);
        var view = World.Current.Resources.Template(TemplatePath)!.Clone(throbblerPanel);
        screenView = view.Require<ScreenBase>();
        msgLabel = view.GetInChildren<UiLabel>(includeInactive: true)!;
        tableLabel = view.Descendant(BlockingThrobblerLook.TableName)!.GetInChildren<UiLabel>(includeInactive: true)!;
        leaveButton = view.GetInChildren<UiButton>(includeInactive: true)!.Object;
        scenery = view.Descendant("Scenery")!;
        view.CollectAll(slots, below: true, includeInactive: true);
    }

    /// <summary>What the player waits for.</summary>
    public enum DisplayMsg
    {
        Loading = 0,
        Connecting = 1,
        Reconnecting = 2,
        Backend = 3,
        WaitingForInternet = 4,
        InitiatePurchase = 5,
        ValidatingPurchase = 6,
        UntrustedService = 7,
    }

    public string LocalizedMsg { get; private set; } = "";

    /// <summary>Whether the busy overlay is shown; false while it still fades in.</summary>
    public bool IsShowing => screenView.IsShowing;

    /// <summary>Whether the busy overlay is visible or fading in.</summary>
    internal bool IsUp => screenView.IsUp;

    /// <summary>Whether the busy overlay belongs to the current <see cref="World"/>.</summary>
    internal bool IsOfThisRun => throbblerPanel.IsOfThisRun;

    /// <summary>Returns the text key for a kind of message.</summary>
    public static string GetMsg(DisplayMsg kind) => "throbbler.msg." + Msg[(int)kind];

    public void Loading() => Show(DisplayMsg.Loading);

    public void Connect() => Show(DisplayMsg.Connecting);

    public void ConnectToBackend() => Show(DisplayMsg.Backend);

    public void WaitingForInternet() => Show(DisplayMsg.WaitingForInternet);

    /// <summary>Shows that the service has no valid certificate.</summary>
    public void DistrustService() => Show(DisplayMsg.UntrustedService);

    public void InitiatePurchase() => Show(DisplayMsg.InitiatePurchase);

    public void ValidatePurchase() => Show(DisplayMsg.ValidatingPurchase);

    public void Hide() => screenView.Hide();

    /// <summary>Hides the busy overlay, unless another message has replaced the one about a purchase.</summary>
    public void HidePurchase()
    {
        if (isForPurchase) Hide();
    }

    public void InstantHide() => screenView.InstantHide();

    /// <summary>When the table is ready, removes the list of players, and fades out the overlay.</summary>
    public void HideForTable()
    {
        msgLabel.Text = LocalizedMsg;
        leaveButton.IsActive = false;
        ShowPlayers([], seats: 0);
        Hide();
    }

    public void StopReconnecting()
    {
        HxDebug.Log("Hiding Throbler for: Stopping Reconnecting");
        Hide();
    }

    /// <summary>Adds texts around the message, such as how much is loaded.</summary>
    public void AddToLabelText(string prefix, string sufix) => msgLabel.Text = prefix + LocalizedMsg + sufix;

    /// <summary>Moves the busy overlay into the <see cref="UiRoot"/> of another object.</summary>
    public void SwitchRoot(SceneObject inInterface)
    {
        throbblerPanel.SetParent(inInterface.GetInParents<UiRoot>()!.Object, keepWorldPose: false);
        throbblerPanel.LocalScale = Vector3.One;
    }

    /// <summary>Shows how many players have joined the room, and a button to leave it, as the wait may be long.</summary>
    /// <param name="tableNumber">The table's number in the catalogue. Its name is shown, so that friends can find each other.</param>
    /// <param name="delay">The key of the text that tells a late joiner what to wait for, such as the end of a hand; null for other players.</param>
    /// <param name="playerCount">The number of players in the room.</param>
    /// <param name="maxPlayers">The number of seats.</param>
    /// <param name="secondsToStart">Seconds until the table starts without the missing players; 0 if it is starting or running.</param>
    public void JoinRoomLableUpdate(int tableNumber, string? delay, int playerCount, int maxPlayers, int secondsToStart)
    {
        leaveButton.IsActive = true;
        var texts = World.Current.Localisation;
        // Show the area's name, too, as the player may have chosen only an area.
        tableLabel.Text = $"{texts.Get($"areas.{TableData.GetTable(tableNumber).tableArea}.name")}: {texts.Get($"tables.{tableNumber}.name")}";
        var late = delay is null ? "" : texts.Get(delay);
        var start = secondsToStart > 0 ? texts.Format("throbbler.msg.begins", secondsToStart) : "";
        AddToLabelText("", texts.Format("throbbler.msg.joinedPlayers", late, playerCount, maxPlayers) + start);
    }

    /// <summary>Shows the seats of the table, and the players who have joined.</summary>
    public void ShowPlayers(IReadOnlyList<(string Nickname, int Chips)> players, int seats)
    {
        for (var i = 0; i < slots.Count; i++)
        {
            var slot = slots[i];
            slot.Object.IsActive = i < seats;
            slot.Object.LocalPosition = BlockingThrobblerLook.PlaceOfSlot(i, seats);
            slot.SetAsJoined(i < players.Count);
            if (i < players.Count) slot.SetDetails(players[i].Nickname, players[i].Chips);
        }
    }

    private void Show(DisplayMsg kind)
    {
        isForPurchase = kind is DisplayMsg.InitiatePurchase or DisplayMsg.ValidatingPurchase;
        LocalizedMsg = World.Current.Localisation.Get(GetMsg(kind));
        msgLabel.Text = LocalizedMsg;
        tableLabel.Text = "";
        leaveButton.IsActive = false;
        // On the splash screen, show only the message, without a background.
        var isOnSplash = MenuManager.isSplashScreen;
        scenery.IsActive = scenery.Parent!.Require<UiSprite>().Enabled = !isOnSplash;
        msgLabel.Object.LocalPosition = msgLabel.Object.LocalPosition with { Y = isOnSplash ? HeightOnSplash : Height };
        ShowPlayers([], seats: 0);
        if (!IsUp) Veil(kind is DisplayMsg.Loading or DisplayMsg.Backend or DisplayMsg.InitiatePurchase or DisplayMsg.ValidatingPurchase);
        if (!IsShowing) screenView.Show();
    }

    /// <summary>
    /// Makes the busy overlay visible at once, or if <paramref name="isVeiled"/> is true, after a short delay. The overlay always blocks the pointer at once.
    /// </summary>
    private void Veil(bool isVeiled)
    {
        var panel = throbblerPanel.Require<UiPanel>();
        MyTween.StopAnimation(panel, unveiling);
        panel.Alpha = isVeiled ? 0f : 1f;
        if (isVeiled) unveiling = MyTween.ValueTo(panel, 0f, 1f, 0.15f, alpha => panel.Alpha = alpha, Patience, useRealTime: true);
    }
}

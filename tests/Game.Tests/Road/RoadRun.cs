using System.Diagnostics;
using System.Globalization;
using System.Numerics;
using Faceoff.Engine.Device;
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Input;
using Faceoff.Engine.Ui;
using Faceoff.GameCore.Assets;
using Faceoff.Online.Protocol.Accounts;
using Faceoff.Online.Protocol.Rooms;
using Faceoff.Online.Protocol.Store;

namespace Faceoff.GameCore.Tests.Road;

/// <summary>
/// The whole game on a real service, played by a scripted pointer that can only touch what a player could. To look at it, name a folder in the
/// environment variable FACEOFF_PICTURES, and the shape of the screen in FACEOFF_SCREEN (1024x768).
/// </summary>
public abstract class RoadRun : GameRun, IClassFixture<House>
{
    protected const double Frame = 1 / 60d;

    private static readonly string? Pictures = Environment.GetEnvironmentVariable("FACEOFF_PICTURES");

    private readonly House house;

    protected RoadRun(House house)
        : base(Environment.GetEnvironmentVariable("FACEOFF_LANGUAGE") ?? "English") => this.house = house;

    private protected SlowAccounts Accounts { get; private set; } = null!;

    private protected SlowRooms Rooms { get; private set; } = null!;

    /// <summary>Whether the game leads the player about who has just come; all others know it already.</summary>
    protected virtual bool IsNewPlayer => false;

    protected Vector2 MiddleOfScreen => new Vector2(World.Machine.Screen.Width, World.Machine.Screen.Height) / 2f;

    protected static int Chips => PlayerData.currency.chips!.serverCachedVal;

    protected static bool IsLoaded => HxServerManager.Instance.HasFinishedLoadingPlayerData;

    /// <summary>Starts the game as the program does.</summary>
    /// <param name="delay">How long each answer of the service takes.</param>
    /// <param name="pages">Where below its address the service's web pages are looked for.</param>
    protected void Start(double delay, string pages = "")
    {
        var screen = World.Machine.Screen;
        if (Environment.GetEnvironmentVariable("FACEOFF_SCREEN")?.Split('x') is [var width, var height])
            screen.Resize(int.Parse(width, CultureInfo.InvariantCulture), int.Parse(height, CultureInfo.InvariantCulture));
        if (Pictures is null) screen.PixelScale = 0f;
        else World.Resources.Studio.CacheFolder = Path.Combine(Path.GetTempPath(), "faceoff-art");
        World.Resources.Studio.Waits = Pictures is not null;
        GameAssets.AddTo(World.Resources);
        MachineSettings.Instance.SetString("passPhrase", house.Secrets.PassPhrase);
        Accounts = new(DialAccounts(), delay);
        Rooms = new(DialRooms(), delay);
        Connect(pages);
        ZoreCopyAndRun.AreTutorialsSkipped = !IsNewPlayer;
        SplashScene.Open(World);
    }

    /// <summary>Tells the game where the service is.</summary>
    /// <param name="pages">As for the start; a whole address has them looked for elsewhere.</param>
    protected void Connect(string pages = "") =>
        OnlineServices.Instance.Connect(new(house.Address, pages), Accounts, Rooms, pages == "" ? house.Lines.Pages : null);

    /// <summary>Opens the service's test store, which keeps its purchases on this machine.</summary>
    protected void ConnectStore() => OnlineServices.Instance.Connect(new TestStoreClient(house.Lines.Store, Path.Combine(DataFolder, "purchases")));

    protected void TapSplash()
    {
        Until(() => IsThere("Tap to Continue"), "The splash screen leading on");
        Look("splash-tap");
        Tap("Touch Area");
    }

    protected void EnterMenu(string name)
    {
        TapSplash();
        Until(() => IsLoaded && CanTap("button.ok"), "The question for the name");
        Wait(0.5);
        Look("name");
        Write(name);
        Tap("button.ok");
        Wait(1.5);
    }

    /// <summary>Opens one of the settings' drawers.</summary>
    protected void OpenDrawer(string name)
    {
        Tap(name);
        Wait(0.7);
    }

    protected void ChooseTable(string buyIn)
    {
        Tap("Play");
        Wait(1.5);
        Look("game-select");
        Tap("cashGame");
        Wait(2);
        Look("table-select");
        Tap(buyIn);
        Wait(0.5);
        Look("connecting");
    }

    protected void GoToTable(string buyIn)
    {
        ChooseTable(buyIn);
        Until(() => GameController.Instance.pokerTable is not null, "The table");
    }

    /// <summary>Plays until something has happened; a game where it doesn't in time, or whose clock stands still for a minute, is stuck.</summary>
    protected void Until(Func<bool> hasHappened, string what, double within = 60)
    {
        var end = World.Clock.RealTime + within;
        var (patience, standstill) = (Stopwatch.StartNew(), Stopwatch.StartNew());
        while (!hasHappened())
        {
            var now = World.Clock.RealTime;
            var isInTime = now < end && standstill.Elapsed.TotalSeconds < 60;
            Assert.True(isInTime || patience.Elapsed.TotalSeconds < 10, $"{what} does not happen. {Describe()}");
            Step();
            if (World.Clock.RealTime > now) standstill.Restart();
        }
    }

    protected void Wait(double seconds)
    {
        for (var end = World.Clock.RealTime + seconds; World.Clock.RealTime < end;) Step();
    }

    /// <summary>Clicks on the middle of whatever has this name or says this, as soon as it can be reached.</summary>
    protected void Tap(string name, double within = 20) => Click(Find(name, within));

    /// <summary>Clicks on the middle of this, whatever lies there.</summary>
    protected void Tap(SceneObject target) => Click(PlaceOf(target));

    /// <summary>Takes whatever has this name to a place, and lets go there.</summary>
    protected void Drag(string name, SceneObject to) => Drag(Find(name), ScreenPoint(to, to.Position));

    /// <summary>Takes this to the middle of the screen, and lets go there.</summary>
    protected void DragToMiddle(SceneObject target) => Drag(PlaceOf(target), MiddleOfScreen);

    /// <summary>Takes whatever is here to a place, and lets go there.</summary>
    protected void Drag(Vector2 from, Vector2 end)
    {
        var pointer = World.Machine.Pointer;
        Press(from);
        for (var part = 0.1f; part < 1.01f; part += 0.1f)
        {
            pointer.MoveTo(Vector2.Lerp(from, end, part));
            Step();
        }

        // What is dragged trails a little.
        Wait(0.5);
        pointer.Release();
        Step();
    }

    /// <summary>Clicks where this is, whether or not it still is there a moment later.</summary>
    protected void TapIfThere(string name)
    {
        if (Reachable(name) is { } target) Click(PlaceOf(target));
    }

    /// <summary>The middle of whatever has this name or says this, as soon as it can be reached.</summary>
    protected Vector2 Find(string name, double within = 20)
    {
        var place = Vector2.Zero;
        // Nobody hits what is still on its way in.
        Until(() => Reachable(name) is { } target && place == (place = PlaceOf(target)), $"A way to tap '{name}'", within);
        return place;
    }

    /// <summary>Clicks there, whatever it is.</summary>
    protected void Click(Vector2 pixel)
    {
        Press(pixel);
        World.Machine.Pointer.Release();
        Step();
    }

    /// <summary>Presses there, and doesn't let go.</summary>
    protected void Press(Vector2 pixel)
    {
        World.Machine.Pointer.MoveTo(pixel);
        Step();
        World.Machine.Pointer.Press();
        Step();
    }

    /// <summary>Types into the field that has the keys, or into one that says this.</summary>
    protected void Write(string text, string? field = null)
    {
        if (field is not null) Tap(field);
        World.Machine.Keyboard.Type(text);
        Step();
    }

    protected void Strike(Key key)
    {
        World.Machine.Keyboard.Press(key);
        Step();
        World.Machine.Keyboard.Release(key);
        Step();
    }

    /// <summary>Keeps a picture of the screen, if anybody wants to see it.</summary>
    protected void Look(string name)
    {
        if (Pictures is null) return;
        // What was asked for in this frame is drawn in the next.
        for (var i = 0; i < 4; i++) Step();
        var renderer = new SoftwareRenderer(World.Machine.Screen.Width, World.Machine.Screen.Height);
        renderer.Render(World.Picture);
        Directory.CreateDirectory(Pictures);
        File.WriteAllBytes(Path.Combine(Pictures, name + ".png"), renderer.Frame.Encode());
    }

    protected bool IsThere(string name) => World.Find(name) is not null;

    /// <summary>Whether this text can be read somewhere.</summary>
    protected bool Says(string key) => World.FindAll<UiLabel>().Exists(label => label.Key == key);

    /// <summary>What the message says that is open; none without one.</summary>
    protected static UiLabel? Message => (Dialog.CurrentDialog as ModalDialog)?.modalDialogParts.GetAt(0).Value.text;

    /// <summary>The longest part of a text that is always the same, in whatever language the game is.</summary>
    protected string WordsOf(string key) => World.Localisation.Get(key).Split('{', '}').MaxBy(static words => words.Length)!;

    protected bool CanTap(string name) => Reachable(name) is not null;

    /// <summary>The line to the player's account.</summary>
    protected virtual IAccountClient DialAccounts() =>
        new AccountClient(new(house.Address, DataFolder) { Network = house.Lines.Accounts, ReplyTimeout = TimeSpan.FromMinutes(1) });

    /// <summary>The line to the rooms.</summary>
    protected virtual IRoomNetwork DialRooms() => house.Lines.Rooms;

    /// <summary>
    /// Plays a frame, and leaves the service a little time, which goes by another clock. No player waits long for a page, so the game's clock stands
    /// still meanwhile.
    /// </summary>
    protected virtual void Step()
    {
        World.Step(Frame);
        do Thread.Sleep(1);
        while (WebRequest.IsAnyUnderWay);
    }

    /// <summary>The thing of this name, or that says this, if a finger on its middle would meet it and nothing before it.</summary>
    private SceneObject? Reachable(string name) =>
        InReach(touchable => touchable.Name == name || touchable.Children.Any(child => child.Get<UiLabel>()?.Key == name)).FirstOrDefault();

    /// <summary>All of these whose middle a finger would meet.</summary>
    protected IEnumerable<SceneObject> InReach(Func<SceneObject, bool> isMeant) => World.FindAll<BoxCollider>()
        .Select(static collider => collider.Object).Where(target => isMeant(target) && World.Router.ObjectAt(PlaceOf(target)) == target);

    protected Vector2 PlaceOf(SceneObject target) => ScreenPoint(target, target.ToWorldPoint(target.Require<BoxCollider>().Center));

    private Vector2 ScreenPoint(SceneObject target, Vector3 place)
    {
        var point = World.Stage.CameraOf(target.Layer).WorldToScreen(place);
        return new(point.X, point.Y);
    }

    /// <summary>The main menu is all there is, and nothing of what was before is left over it.</summary>
    protected void AssertInMenu()
    {
        var history = StateManager.Instance;
        Assert.Equal((1, StateManager.State.MainMenu), (history.NumStates, history.CurrentState));
        Assert.True(MenuManager.IsInMainMenu);
        Assert.False(World.Machine.KeepsScreenOn);
        Assert.False(MenuManager.throbbler.IsShowing);
        Assert.Null(Dialog.CurrentDialog);
        Until(() => MenuManager.Instance.infoBar.Object.Require<ScreenBase>().IsShowing, "The info bar coming back");
        Until(() => CanTap("settingsButton"), "The way to the settings coming back");
    }

    /// <summary>Where the game is, for whoever has to find out why it is stuck.</summary>
    protected string Describe()
    {
        var states = StateManager.InstanceIfAny is { } history ? string.Join(" > ", Enumerable.Range(0, history.NumStates).Select(history.StateAtIndex)) : "none";
        var words = new List<UiLabel>();
        Dialog.CurrentDialog?.Object.CollectAll(words, below: true);
        var dialog = string.Join(", ", words.Select(static label => label.Key ?? label.Text));
        return $"Places: {states}. Dialog: {dialog}. Busy overlay: {MenuManager.throbbler.IsShowing}. Under the pointer: {World.Router.Hovered}";
    }
}

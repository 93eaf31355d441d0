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
/// Runs the whole game on a real service, with a scripted pointer that can only touch what a player could. For screenshots, name a folder in the
/// environment variable FACEOFF_PICTURES, and the size of the screen in FACEOFF_SCREEN (1024x768).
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

    /// <summary>Whether the player is new, and sees the tutorials.</summary>
    protected virtual bool IsNewPlayer => false;

    protected Vector2 MiddleOfScreen => new Vector2(World.Machine.Screen.Width, World.Machine.Screen.Height) / 2f;

    protected static int Chips => PlayerData.currency.chips!.serverCachedVal;

    protected static bool IsLoaded => HxServerManager.Instance.HasFinishedLoadingPlayerData;

    /// <summary>Starts the game as the program does.</summary>
    /// <param name="delay">How long each answer of the service takes.</param>
    /// <param name="pages">The path of the web pages below the service's address, or another address.</param>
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
    /// <param name="pages">The path of the web pages below the service's address, or another address.</param>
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

    /// <summary>Plays until something has happened. Fails if that takes too long, or if the game's clock stands still for a minute.</summary>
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

    /// <summary>Clicks on the object with this name or text key, as soon as it can be reached.</summary>
    protected void Tap(string name, double within = 20) => Click(Find(name, within));

    /// <summary>Clicks on the middle of an object. Anything that covers this point gets the click instead.</summary>
    protected void Tap(SceneObject target) => Click(PlaceOf(target));

    /// <summary>Drags the object with this name or text key to another object.</summary>
    protected void Drag(string name, SceneObject to) => Drag(Find(name), ScreenPoint(to, to.Position));

    /// <summary>Drags an object to the middle of the screen.</summary>
    protected void DragToMiddle(SceneObject target) => Drag(PlaceOf(target), MiddleOfScreen);

    /// <summary>Drags from one point of the screen to another.</summary>
    protected void Drag(Vector2 from, Vector2 end)
    {
        var pointer = World.Machine.Pointer;
        Press(from);
        for (var part = 0.1f; part < 1.01f; part += 0.1f)
        {
            pointer.MoveTo(Vector2.Lerp(from, end, part));
            Step();
        }

        // The dragged object follows the pointer with a delay.
        Wait(0.5);
        pointer.Release();
        Step();
    }

    /// <summary>Clicks on the object with this name or text key, if it can be reached now.</summary>
    protected void TapIfThere(string name)
    {
        if (Reachable(name) is { } target) Click(PlaceOf(target));
    }

    /// <summary>Returns the middle of the object with this name or text key, as soon as it can be reached.</summary>
    protected Vector2 Find(string name, double within = 20)
    {
        var place = Vector2.Zero;
        // Nobody hits a moving object, so wait until it stands still.
        Until(() => Reachable(name) is { } target && place == (place = PlaceOf(target)), $"A way to tap '{name}'", within);
        return place;
    }

    /// <summary>Clicks on a point of the screen.</summary>
    protected void Click(Vector2 pixel)
    {
        Press(pixel);
        World.Machine.Pointer.Release();
        Step();
    }

    /// <summary>Presses on a point of the screen, without letting go.</summary>
    protected void Press(Vector2 pixel)
    {
        World.Machine.Pointer.MoveTo(pixel);
        Step();
        World.Machine.Pointer.Press();
        Step();
    }

    /// <summary>Types into the field that has the keyboard focus, or into the given one.</summary>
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

    /// <summary>Saves a screenshot, if FACEOFF_PICTURES names a folder.</summary>
    protected void Look(string name)
    {
        if (Pictures is null) return;
        // Images that this frame requests are drawn in a later one.
        for (var i = 0; i < 4; i++) Step();
        var renderer = new SoftwareRenderer(World.Machine.Screen.Width, World.Machine.Screen.Height);
        renderer.Render(World.Picture);
        Directory.CreateDirectory(Pictures);
        File.WriteAllBytes(Path.Combine(Pictures, name + ".png"), renderer.Frame.Encode());
    }

    protected bool IsThere(string name) => World.Find(name) is not null;

    /// <summary>Whether the text with this key is shown.</summary>
    protected bool Says(string key) => World.FindAll<UiLabel>().Exists(label => label.Key == key);

    /// <summary>The text of the open message; null if no message is open.</summary>
    protected static UiLabel? Message => (Dialog.CurrentDialog as ModalDialog)?.modalDialogParts.GetAt(0).Value.text;

    /// <summary>Returns the longest part of a text between its placeholders.</summary>
    protected string WordsOf(string key) => World.Localisation.Get(key).Split('{', '}').MaxBy(static words => words.Length)!;

    protected bool CanTap(string name) => Reachable(name) is not null;

    /// <summary>Opens the connection to the player's account.</summary>
    protected virtual IAccountClient DialAccounts() =>
        new AccountClient(new(house.Address, DataFolder) { Network = house.Lines.Accounts, ReplyTimeout = TimeSpan.FromMinutes(1) });

    /// <summary>Returns the network that opens connections to the rooms.</summary>
    protected virtual IRoomNetwork DialRooms() => house.Lines.Rooms;

    /// <summary>Plays a frame. Then lets the service work for a moment, and waits for all web pages, while the game's clock stands still.</summary>
    protected virtual void Step()
    {
        World.Step(Frame);
        do Thread.Sleep(1);
        while (WebRequest.IsAnyUnderWay);
    }

    /// <summary>Returns the object with this name or text key; null if something else covers its middle.</summary>
    private SceneObject? Reachable(string name) =>
        InReach(touchable => touchable.Name == name || touchable.Children.Any(child => child.Get<UiLabel>()?.Key == name)).FirstOrDefault();

    /// <summary>Returns the matching objects whose middle nothing covers.</summary>
    protected IEnumerable<SceneObject> InReach(Func<SceneObject, bool> isMeant) => World.FindAll<BoxCollider>()
        .Select(static collider => collider.Object).Where(target => isMeant(target) && World.Router.ObjectAt(PlaceOf(target)) == target);

    protected Vector2 PlaceOf(SceneObject target) => ScreenPoint(target, target.ToWorldPoint(target.Require<BoxCollider>().Center));

    private Vector2 ScreenPoint(SceneObject target, Vector3 place)
    {
        var point = World.Stage.CameraOf(target.Layer).WorldToScreen(place);
        return new(point.X, point.Y);
    }

    /// <summary>Checks that the game is in the main menu, and that nothing else is still open.</summary>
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

    /// <summary>Describes where the game is, for the message of a failed test or for a comparison.</summary>
    protected string Describe()
    {
        var states = StateManager.InstanceIfAny is { } history ? string.Join(" > ", Enumerable.Range(0, history.NumStates).Select(history.StateAtIndex)) : "none";
        var words = new List<UiLabel>();
        Dialog.CurrentDialog?.Object.CollectAll(words, below: true);
        var dialog = string.Join(", ", words.Select(static label => label.Key ?? label.Text));
        return $"Places: {states}. Dialog: {dialog}. Busy overlay: {MenuManager.throbbler.IsShowing}. Under the pointer: {World.Router.Hovered}";
    }
}

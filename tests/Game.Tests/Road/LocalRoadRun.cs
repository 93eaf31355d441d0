using Faceoff.GameCore.Tests.Backend;
using Faceoff.Online.Hosting;
using Faceoff.Online.Local;
using Faceoff.Online.Protocol.Accounts;
using Faceoff.Online.Protocol.Rooms;
using Microsoft.Extensions.DependencyInjection;

namespace Faceoff.GameCore.Tests.Road;

/// <summary>
/// Runs the game with accounts and rooms inside the test, on the game's clock: no test waits for a network, and each one runs the same way every time.
/// Only the web pages come from the real service.
/// </summary>
public abstract class LocalRoadRun(House house) : RoadRun(house)
{
    private readonly LocalRooms rooms = new();
    private LocalAccounts? accounts;

    /// <summary>The service's clock.</summary>
    internal AccountRun.SetClock Calendar { get; } = new();

    protected int ChipsAtServer => AccountRun.ChipsAt(accounts!, MachineName);

    /// <summary>The machine's name, by which the service finds the account.</summary>
    protected string MachineName { get; set; } = "this machine";

    public override void Dispose()
    {
        // End the game first, then its service, and delete the files last.
        World.Quit();
        accounts?.Dispose();
        base.Dispose();
        GC.SuppressFinalize(this);
    }

    protected override IAccountClient DialAccounts()
    {
        World.Random = new SeededRandom(1);
        return (accounts ??= OpenAccounts()).Connect(MachineName);
    }

    protected override IRoomNetwork DialRooms() => new LocalRoomNetwork(rooms, static () => TimeSpan.Zero);

    protected override void Step()
    {
        // The menus open when a web page has confirmed this build. Until then, the game's clock stands still.
        var isPageUnderway = MenuManager.InstanceIfAny is null;
        if (isPageUnderway) Thread.Sleep(1);
        var seconds = isPageUnderway ? 0 : Frame;
        rooms.Clock.Advance(TimeSpan.FromSeconds(seconds));
        World.Step(seconds);
    }

    /// <summary>Closes the program's window, as a player can, and starts the game again.</summary>
    protected void CloseWindowAndStart()
    {
        World.Machine.Close();
        Step();
        Assert.True(World.Machine.IsQuitRequested);
        StartAgain();
        Start(0);
        TapSplash();
        Until(() => CanTap("Play"), "The main menu");
    }

    /// <summary>Tells the service that the connection to the table has ended after this number of messages.</summary>
    protected void EndLine(int words) => accounts!.EndLine(PlayerData.UserID, MultiplayerManager.Instance.Client!.Line, words);

    /// <summary>Sends requests from another machine, as a player with this name.</summary>
    protected void Elsewhere(string name, params AccountRequest[] requests)
    {
        var other = accounts!.Connect(name);
        AccountRequest[] entry = [new DeviceAuthentication(), new ChangeUserDetails { DisplayName = name }];
        foreach (var request in entry.Concat(requests)) other.Send(request, static reply => Assert.False(reply.HasErrors, reply.Text));
        other.Dispatch();
    }

    private LocalAccounts OpenAccounts()
    {
        var folder = Path.Combine(DataFolder, "service");
        Directory.CreateDirectory(folder);
        return new(new OnlineSettings { Address = "http://127.0.0.1:0", DataFolder = folder }, Calendar, static services => services.AddSingleton(new Random(1)));
    }
}

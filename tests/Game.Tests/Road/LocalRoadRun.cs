using Faceoff.GameCore.Tests.Backend;
using Faceoff.Online.Hosting;
using Faceoff.Online.Local;
using Faceoff.Online.Protocol.Accounts;
using Faceoff.Online.Protocol.Rooms;
using Microsoft.Extensions.DependencyInjection;

namespace Faceoff.GameCore.Tests.Road;

/// <summary>
/// The road with the rules of accounts and rooms within the test, on the game's clock: nobody waits for a network, and what has happened once
/// happens again. Only the web pages still come from the real service.
/// </summary>
public abstract class LocalRoadRun(House house) : RoadRun(house)
{
    private readonly LocalRooms rooms = new();
    private LocalAccounts? accounts;

    /// <summary>The service's clock.</summary>
    internal AccountRun.SetClock Calendar { get; } = new();

    protected int ChipsAtServer => AccountRun.ChipsAt(accounts!, MachineName);

    /// <summary>By which the service knows whose account it is.</summary>
    protected string MachineName { get; set; } = "this machine";

    public override void Dispose()
    {
        // The game ends before its service, and that before its files go.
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
        // The menus come when a page has told that this build may play. The game's clock stands still until then, however long that takes.
        var isPageUnderway = MenuManager.InstanceIfAny is null;
        if (isPageUnderway) Thread.Sleep(1);
        var seconds = isPageUnderway ? 0 : Frame;
        rooms.Clock.Advance(TimeSpan.FromSeconds(seconds));
        World.Step(seconds);
    }

    /// <summary>The player closes the program's window, which plays this frame to its end, and starts the game again.</summary>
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

    /// <summary>The service finds out how much it has passed on from the line to the table.</summary>
    protected void EndLine(int words) => accounts!.EndLine(PlayerData.UserID, MultiplayerManager.Instance.Client!.Line, words);

    /// <summary>Has another player do something, or the same at another machine.</summary>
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

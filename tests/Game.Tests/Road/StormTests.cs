using System.Diagnostics;
using Faceoff.Engine.Input;
using Faceoff.Engine.Ui;
using Faceoff.GameCore.Tests.Backend;
using Faceoff.Online.Accounts;
using Faceoff.Online.Hosting;
using Faceoff.Online.Protocol.Accounts;
using Faceoff.Online.Protocol.Rooms;
using Faceoff.Online.Rooms;

namespace Faceoff.GameCore.Tests.Road;

/// <summary>
/// A player who taps whatever there is, again and again, while the service comes and goes. Its rules run within the test, on the game's clock,
/// and all chance comes from the seed: what has happened once happens again.
/// </summary>
public class StormTests(House house) : RoadRun(house)
{
    private readonly LocalRooms rooms = new();
    private LocalAccounts accounts = null!;

    [Theory]
    [InlineData(1, 0)]
    [InlineData(2, 0.2)]
    [InlineData(3, 1.5)]
    [InlineData(26, 0)]
    [InlineData(2001, 0)]
    [InlineData(3008, 1.5)]
    public void However_wildly_somebody_taps_there_is_always_a_way_back_to_the_menu(int seed, double delay)
    {
        Start(delay);
        // The version is asked for over the network. The game's clock stands still until the answer is there, however long that takes.
        for (var patience = Stopwatch.StartNew(); !IsThere("Tap to Continue"); World.Step(0)) Assert.True(patience.Elapsed.TotalSeconds < 60);
        World.Random = new SeededRandom(seed);
        var dice = new SeededRandom(seed);
        for (var i = 0; i < 150; i++)
        {
            if (dice.Next(12) == 0) Accounts.IsGone = !Accounts.IsGone;
            if (dice.Next(12) == 0) Rooms.IsGone = !Rooms.IsGone;
            TapAnything(dice);
            Wait(dice.NextDouble() * dice.NextDouble() * 3);
        }

        (Accounts.IsGone, Rooms.IsGone) = (false, false);
        do
        {
            Reach("Play", dice);
            // Something may be on its way in or out.
            Wait(2);
        }
        while (!CanTap("Play"));

        AssertInMenu();
        Reach("cashGame", dice, by: "Play");
        TakeLines(LogLevel.Error);
    }

    public override void Dispose()
    {
        // The game ends before its service, and that before its files go.
        World.Quit();
        accounts.Dispose();
        base.Dispose();
        GC.SuppressFinalize(this);
    }

    protected override IAccountClient DialAccounts()
    {
        Directory.CreateDirectory(DataFolder);
        accounts = new(new OnlineSettings { Address = "http://127.0.0.1:0", DataFolder = DataFolder }, new AccountRun.SetClock());
        return accounts.Connect("storm");
    }

    protected override IRoomNetwork DialRooms() => new LocalRoomNetwork(rooms, static () => TimeSpan.Zero);

    protected override void Step()
    {
        rooms.Clock.Advance(TimeSpan.FromSeconds(Frame));
        World.Step(Frame);
    }

    /// <summary>Goes on until this can be tapped, by a certain way where that is free: a message may still come late and lie over it.</summary>
    private void Reach(string aim, Random dice, string by = "")
    {
        for (var i = 0; !CanTap(aim); i++)
        {
            Assert.True(i < 200, $"Nobody finds the way to '{aim}'. {Describe()}");
            if (CanTap(by)) TapIfThere(by);
            else TapAnything(dice);
            Wait(1);
        }
    }

    private void TapAnything(Random dice)
    {
        if (MenuManager.InstanceIfAny?.connectDialog.Object.IsActive == true) Write("Jo");
        var buttons = new List<UiButton>();
        foreach (var root in World.Roots) root.CollectAll(buttons, below: true);
        var names = buttons.Where(static button => button.Object.Get<BoxCollider>() is not null).Select(static button => button.Object.Name)
            .Where(CanTap).Distinct().ToArray();
        if (names.Length > 0) TapIfThere(names[dice.Next(names.Length)]);
    }
}

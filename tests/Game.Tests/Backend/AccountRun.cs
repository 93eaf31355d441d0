using Faceoff.Engine.Device;
using Faceoff.Engine.Ui;
using Faceoff.GameCore.Assets;
using Faceoff.Online.Economy;
using Faceoff.Online.Hosting;
using Faceoff.Online.Local;
using Faceoff.Online.Protocol;
using Faceoff.Online.Storage;

namespace Faceoff.GameCore.Tests.Backend;

/// <summary>Connects the game to the real rules of the account service, without a network. Tests can start the game again and again.</summary>
public abstract class AccountRun : GameRun, IServicePages
{
    private const double Frame = 0.1;

    private readonly string serviceFolder = Path.Combine(Path.GetTempPath(), "faceoff-" + Guid.NewGuid().ToString("N"));
    private readonly LocalAccounts service;

    protected AccountRun()
    {
        Directory.CreateDirectory(serviceFolder);
        service = new(new OnlineSettings { Address = "http://127.0.0.1:0", DataFolder = serviceFolder }, Clock);
        Machine = new(DataFolder);
    }

    internal SetClock Clock { get; } = new();

    /// <summary>What stays on the player's machine between two runs of the game.</summary>
    internal Disk Machine { get; set; }

    internal AccountLine Line { get; private set; } = null!;

    /// <summary>The service's address.</summary>
    protected Uri Address { get; set; } = new("http://127.0.0.1");

    /// <summary>The messages that the player has been shown.</summary>
    protected List<ModalDialogInfo> Messages { get; } = [];

    protected static bool IsLoaded => HxServerManager.Instance.HasFinishedLoadingPlayerData;

    protected static CurrencyDataChips Chips => PlayerData.currency.chips!;

    public override void Dispose()
    {
        base.Dispose();
        service.Dispose();
        Directory.Delete(serviceFolder, recursive: true);
    }

    /// <summary>Starts the game with the files of the last run, which ends as if it had been killed.</summary>
    internal void StartGame(double delay = 0, bool isUp = true, string language = "English")
    {
        NotificationCenter.Reset_USE_ONLY_FOR_UNIT_TESTS();
        var world = new World(new Machine { DataFolder = Machine.Folder, Language = language });
        GameAssets.AddTo(world.Resources);
        world.Localisation.Select("English");
        UiRoot.Create();
        new SceneObject("states").Add<StateManager>();
        NotificationCenter.AddListener(OnMessage, NotificationType.UI_ShowModalDialog);
        Line = new(service, Machine.DeviceId, Machine.Requests) { Delay = delay, IsUp = isUp };
        OnlineServices.Instance.Connect(Address, Line, reader: this);
        HxServerManager.Instance.Start();
    }

    /// <summary>Returns an empty web page, so that the game doesn't fetch any over the network.</summary>
    Task<string> IServicePages.Get(string page, CancellationToken patience) => Task.FromResult("");

    /// <summary>Plays until something has happened, or the game has been killed.</summary>
    internal void PlayUntil(Func<bool> hasHappened, double within = 60)
    {
        for (var end = World.Current.Clock.Time + within; !hasHappened() && !Line.IsDead; World.Current.Step(Frame))
        {
            if (World.Current.Clock.Time < end) continue;
            Assert.Fail("Nothing happened. The log ends with:\n" + string.Join('\n', Lines.TakeLast(5).Select(static line => line.Message)));
        }
    }

    internal void PlayFor(double seconds)
    {
        var end = World.Current.Clock.Time + seconds;
        PlayUntil(() => World.Current.Clock.Time >= end, seconds + 1);
    }

    /// <summary>Stores in the service that the player sat in this room when its last run ended.</summary>
    protected void SitAtTheEnd(string room)
    {
        using var transaction = service.Get<Database>().Begin("seats");
        transaction.Run("INSERT INTO seats (account_id, room, house, taken_at) VALUES (@UserID, @room, 'former', 0)", new { PlayerData.UserID, room });
        transaction.Commit();
    }

    /// <summary>Bars the player, as the service's owner can.</summary>
    protected void Bar()
    {
        using var transaction = service.Get<Database>().Begin("owner");
        transaction.Run("UPDATE accounts SET standing = 'barred' WHERE id = @UserID", new { PlayerData.UserID });
        transaction.Commit();
    }

    /// <summary>Signs an order as the service's own store does.</summary>
    protected string SignReceipt(string order) => service.Get<StoreKey>().Sign(order);

    protected void EndLine(string line, int words) => service.EndLine(PlayerData.UserID, line, words);

    /// <summary>Lets the service do all its work for a new week.</summary>
    protected void TurnWeek()
    {
        while (service.Get<WeekChange>().Step(Clock.Now)) continue;
    }

    /// <summary>Returns the chips in the player's account.</summary>
    internal int ChipsAtServer() => ChipsAt(service, Machine.DeviceId);

    /// <summary>Sends a request to the player's account, as if from another machine.</summary>
    private protected void Elsewhere(Online.Protocol.Accounts.AccountRequest request)
    {
        var other = service.Connect(Machine.DeviceId);
        other.Send(new Online.Protocol.Accounts.DeviceAuthentication());
        other.Send(request, static reply => Assert.False(reply.HasErrors, reply.Text));
        other.Dispatch();
    }

    internal static int ChipsAt(LocalAccounts service, string deviceId)
    {
        var other = service.Connect(deviceId);
        var chips = -1;
        other.Send(new Online.Protocol.Accounts.DeviceAuthentication());
        other.Send(new Online.Protocol.Accounts.AccountDetails(), reply => chips = reply.Currencies["chips"]!.GetValue<int>());
        other.Dispatch();
        return chips;
    }

    private void OnMessage(Notification note) => Messages.Add((ModalDialogInfo)note.data!);

    /// <summary>The files of one machine.</summary>
    internal sealed record Disk(string Folder)
    {
        public string DeviceId { get; init; } = Guid.NewGuid().ToString();

        public List<AccountLine.Pending> Requests { get; init; } = [];

        /// <summary>Copies the files and the stored requests as they are now.</summary>
        public Disk Copy(string folder)
        {
            Directory.CreateDirectory(folder);
            if (Directory.Exists(Folder))
            {
                foreach (var file in Directory.EnumerateFiles(Folder)) File.Copy(file, Path.Combine(folder, Path.GetFileName(file)));
            }

            return this with { Folder = folder, Requests = [.. Requests] };
        }
    }

    internal sealed class SetClock : TimeProvider
    {
        /// <summary>A Wednesday.</summary>
        public DateTimeOffset Now { get; set; } = new(2026, 3, 4, 12, 0, 0, TimeSpan.Zero);

        public override DateTimeOffset GetUtcNow() => Now;
    }
}

using System.Globalization;
using Faceoff.Engine.Device;
using Faceoff.GameCore.Assets;
using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.Game.Player;

/// <summary>
/// A whole game without a window, as a process that can be frozen and killed: it goes to a table by itself, plays random moves there, and writes
/// a line for every hand and every turn in it, for every message that the player is shown, for every return to the menu and for the place in a
/// tournament. An empty line of input closes a message, "ok" agrees to it, "table" leads back to the table, and "purse" is answered with the
/// chips that the player sees. With FACEOFF_LOG, the game writes its log
/// into that folder.
/// </summary>
internal static class Program
{
    private const double Frame = 1 / 30d;

    private static readonly StreamWriter? Log = Environment.GetEnvironmentVariable("FACEOFF_LOG") is { } folder
        ? new(Path.Combine(folder, $"player-{Environment.ProcessId}.log")) { AutoFlush = true }
        : null;

    private static int place;

    /// <param name="args">The service's address, the game's folder, the table's number or "menu", and how many times as fast as a clock all goes.</param>
    private static void Main(string[] args)
    {
        Engine.Log.Written += Write;
        var staysInMenu = args[2] == "menu";
        var machine = new Machine
        {
            DataFolder = args[1],
            Language = "English",
            Arguments = ["game", "--dev", .. staysInMenu ? (string[])["otherParams:debugParam;SKIP_TUT"] : ["--table", args[2]]],
        };
        machine.Screen.PixelScale = 0f;
        var world = new World(machine);
        GameAssets.AddTo(world.Resources);
        var address = new Uri(args[0]);
        OnlineServices.Instance.Connect(address, new AccountClient(new(address, machine.DataFolder)));
        SplashScene.Open(world);
        _ = new RandomPlayer();
        NotificationCenter.AddListener(static note => Say($"message {((ModalDialogInfo)note.data!).titleKey}"), NotificationType.UI_ShowModalDialog);
        NotificationCenter.AddListener(static note => Say($"banner {note.data}"), NotificationType.ShowNotificationBanner);
        NotificationCenter.AddListener(static _ => Say("hand " + Describe()), NotificationType.MatchStart);
        NotificationCenter.AddListener(static _ => Say($"menu, chips {PlayerData.currency.chips?.serverCachedVal}"), NotificationType.KillTable);
        NotificationCenter.AddListener(NoteLeaving, NotificationType.PlayerLeavingTable);
        NotificationCenter.AddListener(static _ => Say("my turn"), NotificationType.LocalPlayerTurnStarted);
        NotificationCenter.AddListener(static _ => Say("a turn"), NotificationType.APlayerTurnStarted);
        NotificationCenter.AddListener(static _ => Say("won"), NotificationType.PlayerWon);
        new Thread(() => Read(world)) { IsBackground = true }.Start();
        var speed = double.Parse(args[3], CultureInfo.InvariantCulture);
        while (!machine.IsQuitRequested)
        {
            world.Step(Frame);
            RandomPlayer.BuyBack();
            NotePlace();
            if (staysInMenu) world.Find<SplashScreen>()?.Close();
            Thread.Sleep(TimeSpan.FromSeconds(Frame / speed));
        }
    }

    private static string Describe()
    {
        var (game, room) = (GameController.Instance, MultiplayerManager.Instance);
        var table = game.Table;
        return string.Create(
            CultureInfo.InvariantCulture,
            $"{game.NumMatches} of {room.Client!.LocalPlayer.ActorNumber}{(room.IsMasterClient ? " (master)" : "")}: {string.Join(' ', table.OrderBy(static player => player.ActorId).Select(static player => $"{player.ActorId}={player.ChipStack}"))}, {room.NumMismatches} mismatches, stack {game.LocalPlayer.ChipStack}, purse {PlayerData.currency.chips?.serverCachedVal}, room {room.Client.Room!.Name}");
    }

    /// <summary>A tournament is over for its player.</summary>
    private static void NotePlace()
    {
        if (GameController.InstanceIfAny?.sitAndGoBustedDialog.position is not { } now || now == place) return;
        place = now;
        Say($"place {place}");
    }

    private static void NoteLeaving(Notification note)
    {
        var own = GameController.Instance.LocalPlayer;
        if (note.data is int leaver && leaver == own.ActorId) Say($"leaves, stack {own.ChipStack}, purse {PlayerData.currency.chips?.serverCachedVal}, room -");
    }

    private static void Read(World world)
    {
        while (Console.ReadLine() is { } line) world.Post(() => Obey(line));
    }

    private static void Obey(string line)
    {
        if (line == "purse") Say($"purse {PlayerData.currency.chips?.visualVal}");
        else if (line == "table") MenuManager.Instance.OnLaunchTable(MenuManager.Instance.currentTableData!);
        else if (line == "ok" && Dialog.CurrentDialog is ModalDialog box) box.OnOKClickedButtonMsg();
        else Dialog.CurrentDialog?.ClosedByPlayerMsg();
    }

    private static void Say(string line) => Console.WriteLine(line);

    private static void Write(LogLine line)
    {
        Log?.WriteLine($"{DateTime.UtcNow:HH:mm:ss.fff} {line.Level} {line.Exception?.ToString() ?? line.Message}");
        if (line.Level is LogLevel.Error or LogLevel.Exception) Say($"error {line.Exception?.Message ?? line.Message}");
    }
}

/*
 * Times how long 150 players behind one proxy take until they can play: at a first start, at a
 * second start with the same folders, and after the proxy's Forget. Run causes each of these
 * events through Tell, which then calls Dispatch on each player in turn until all play or the time
 * is up. A Player signs in, connects with the session token, and joins a room with a free place or
 * opens one. It connects again by itself when the line is lost, so Tell only has to wait for
 * Plays.
 */
using System.Diagnostics;
using System.Globalization;
using Faceoff.Online.Protocol;
using Faceoff.Online.Protocol.Accounts;
using Faceoff.Online.Protocol.Rooms;
using Faceoff.Online.Tests;

namespace Faceoff.Bench.Rooms;

/// <summary>150 honest players with one IP address, as in a school. The limits for strangers must not keep them from playing.</summary>
internal sealed class HonestCrowd(Uri service)
{
    private const int Players = 150;

    /// <summary>
    /// After this time, Tell stops waiting and prints how many play by then, so a player who never
    /// gets in doesn't hold up the run for good.
    /// </summary>
    private static readonly TimeSpan LongestWait = TimeSpan.FromMinutes(2);

    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("faceoff-bench");
    /// <summary>
    /// Each player connects through this one proxy, so that all of them reach the service from the
    /// same address.
    /// </summary>
    private readonly TestProxy router = new() { Target = service.Port };
    private readonly List<Player> players = [];

    public static void Run(Uri service)
    {
        var crowd = new HonestCrowd(service);
        // The second round uses the same folders, so the account clients find there what they
        // stored in the first.
        foreach (var time in (string[])["at once", "again"])
        {
            // The old players must go first, or they would take up places and connections in the
            // next round. In the first round, the list is still empty.
            crowd.players.ForEach(static player => player.Dispose());
            crowd.players.Clear();
            crowd.Tell($"{Players} players of one address start the game {time}", () =>
            {
                // Keeps the service's address but puts in the proxy's port.
                for (var i = 0; i < Players; i++) crowd.players.Add(new Player(new UriBuilder(service) { Port = crowd.router.Address.Port }.Uri, Path.Combine(crowd.folder.FullName, $"{i}")));
            });
        }

        crowd.Tell("Their router starts anew", () =>
        {
            crowd.router.Forget();
            // The players still count as being in their rooms until they notice a lost line, so
            // Plays alone would be true at once. The echo makes them prove that the line works.
            crowd.players.ForEach(static player => player.AskForAWord());
        });
        crowd.folder.Delete(recursive: true);
    }

    private void Tell(string what, Action happens)
    {
        // Taken before the event, so the time to create the players counts as well.
        var start = Stopwatch.GetTimestamp();
        happens();
        var times = new List<double>();
        // Starts with the players' own list, but FindAll below makes a new one, so no player is
        // removed from it.
        for (var waiting = players; waiting.Count > 0 && Stopwatch.GetElapsedTime(start) < LongestWait; Thread.Sleep(5))
        {
            // Those who already play are dispatched, too: they have to keep up their side of the
            // connection while others wait.
            players.ForEach(static player => player.Dispatch());
            var late = waiting.FindAll(static player => !player.Plays);
            // All who got ready in this pass get the same time. Times are added in rising order,
            // so the median and the last can be read by position: with 150 times, the median is
            // the one at index 75.
            times.AddRange(Enumerable.Repeat(Stopwatch.GetElapsedTime(start).TotalSeconds, waiting.Count - late.Count));
            waiting = late;
        }

        Console.WriteLine(string.Create(
            CultureInfo.InvariantCulture,
            $"{what}: {times.Count} play, half of them after {times.ElementAtOrDefault(times.Count / 2):0.0} s, the last after {times.LastOrDefault():0.0} s; {players.Sum(static player => player.Refusals)} refusals, {players.Sum(static player => player.LostLines)} lost lines"));
        // The next event is to count only its own refusals and lost lines.
        players.ForEach(static player => player.Refusals = player.LostLines = 0);
    }

    private sealed class Player : IDisposable
    {
        private readonly AccountClient account;
        private readonly RoomClient rooms;
        private readonly CancellationTokenSource end = new();
        /// <summary>
        /// 1 while an echo is awaited, otherwise 0.
        /// </summary>
        private int wordsToHear;

        public Player(Uri service, string folder)
        {
            account = new(new AccountClientOptions(service, folder));
            rooms = new(new SignalRRoomNetwork(service), TimeProvider.System);
            // One step leads to the next: the connection to the lobby, the lobby to the list of
            // rooms, and the list to a table.
            rooms.ConnectedToMaster += () => rooms.EnterLobby();
            rooms.RoomListUpdated += SitDown;
            // Many players may choose the same free place at once. Who comes too late opens a
            // table and doesn't try the others.
            rooms.JoinFailed += (_, _) =>
            {
                Refusals++;
                OpenTable();
            };
            rooms.CreateFailed += (_, _) => Refusals++;
            rooms.Disconnected += () =>
            {
                LostLines++;
                // The echo is lost with the line, so waiting for it would never end. From here on,
                // being in a room again is proof enough.
                wordsToHear = 0;
            };
            // Any event shows that the line works, not just the echo.
            rooms.EventReceived += (_, _, _) => wordsToHear = 0;
            account.Start();
            // Asks for the account's details only in the callback of the sign-in.
            account.Send(new DeviceAuthentication(), _ => account.Send(new AccountDetails()));
            _ = KnockAgainAndAgain(service);
        }

        public bool Plays => rooms.IsInRoom && wordsToHear == 0;

        public int Refusals { get; set; }

        public int LostLines { get; set; }

        /// <summary>Asks for an echo, to find out when the player can play again.</summary>
        public void AskForAWord()
        {
            // Set before the event is sent, so that an echo can't come first and leave the player
            // waiting.
            wordsToHear = 1;
            rooms.RaiseEvent(8, null, comesBack: true);
        }

        public void Dispatch()
        {
            account.Dispatch();
            rooms.Dispatch();
            // Covers the first connection as well as each one after a lost line. The check for
            // Disconnected keeps a pass from connecting again while an attempt is under way.
            if (account.SessionToken is { Length: > 0 } token && !rooms.IsConnected && rooms.State == RoomClientState.Disconnected)
            {
                rooms.SessionToken = token;
                rooms.Connect("128");
            }
        }

        public void Dispose()
        {
            end.Cancel();
            account.Dispose();
            rooms.Dispose();
        }

        private void SitDown()
        {
            // The list may be updated after the player has sat down, or while the line is down.
            if (!rooms.IsConnectedAndReady || rooms.IsInRoom) return;
            if (rooms.Rooms.FirstOrDefault(static room => room.PlayerCount < RoomOptions.MostPlaces) is { } table) rooms.JoinRoom(table.Name);
            else OpenTable();
        }

        private void OpenTable() => rooms.CreateRoom(new RoomOptions(RoomOptions.MostPlaces, TimeSpan.Zero, new Dictionary<string, object?>()));

        /// <summary>Asks again and again whether the service can be reached, as each game does.</summary>
        private async Task KnockAgainAndAgain(Uri service)
        {
            var pages = new HttpServicePages(service);
            // WhenAny doesn't throw when the request fails, so a refused or broken one doesn't end
            // the loop. The next follows two seconds after the last has ended.
            for (; !end.IsCancellationRequested; await Task.Delay(2000)) await Task.WhenAny(pages.Get(WebPages.Ping, end.Token));
        }
    }
}

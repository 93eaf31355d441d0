using System.Collections;
using System.Net.NetworkInformation;
using System.Security.Authentication;
using Faceoff.Online.Protocol;

namespace Faceoff.GameCore.Multiplayer;

/// <summary>Checks every two seconds, by requesting a small page, whether the game can reach its service, and posts a notification when that changes.</summary>
public sealed class ConnectivityPollManager : HxInstance<ConnectivityPollManager>
{
    private const float TimeBetweenPings = 2f;
    private const int FailedPingsDisconnectionsTrigger = 2;
    private const float LongestSilence = 3f;

    // Seconds until a ping counts as failed. After a failed ping, the next one opens a new connection, which takes longer.
    private const float LongestAnswer = 5f;
    private const float LongestAnswerOnNewConnection = 15f;

    private readonly DebugNumber simulatingDisconnectionTimeToWait = new("Disc Sim Time:", 3f);
    private int _failedPings;

    /// <summary>When the oldest unanswered ping was sent; infinity if there is none.</summary>
    private double askedAt = double.PositiveInfinity;

    private bool hasPinged = true;
    private bool simulatingDisconnection;
    private double simulatingDisconnectionStartTime;

    public ConnectivityPollManager()
    {
        CoroutineRunner.RunCoroutine(Poll());
        CoroutineRunner.RunCoroutine(TellAtTable());
        DebugViewManager.AddPage(OnDebugView);
    }

    /// <summary>Whether the player, or the game on his or her behalf, has asked to leave the room.</summary>
    public static bool isDisconnectionForcedByPlayer => MultiplayerManager.Instance.Stay.Phase == StayPhase.Leaving;

    /// <summary>Whether the connection to the room has broken.</summary>
    public static bool isDisconnectionForcedByNetwork => MultiplayerManager.Instance.Stay.Phase == StayPhase.Lost;

    public bool HasInternet { get; set; } = true;

    private static Clock Clock => World.Current.Clock;

    private bool IsTableCutOff => !MultiplayerManager.IsAway && (!HasInternet || Clock.RealTime - askedAt > LongestSilence);

    /// <summary>Whether the machine has a network; a service on this machine needs none.</summary>
    private static bool IsReachable => OnlineServices.Instance.Address.IsLoopback || NetworkInterface.GetIsNetworkAvailable();

    /// <summary>Removes the table, as after a broken connection, and looks for another table as soon as the game is online.</summary>
    public static void ReconnectToTable() => CoroutineRunner.RunCoroutine(Instance.Reconnect());

    private static void Announce(bool hasPingedDestination) => NotificationCenter.Post(NotificationType.ConnectivityChange, hasPingedDestination);

    private IEnumerator Poll()
    {
        while (true)
        {
            while (simulatingDisconnection)
            {
                var elapsed = Clock.Time - simulatingDisconnectionStartTime;
                HxDebug.LogSF("*-* Waiting for Disconnection Simulation Time: {0}", elapsed);
                simulatingDisconnection = elapsed < simulatingDisconnectionTimeToWait.Value;
                yield return null;
            }

            // Without a service, as while the game starts and in some tests, there is nothing to ping: the game counts as online.
            if (OnlineServices.Instance.IsConnected)
            {
                if (IsReachable) yield return Ping();
                else if (HasInternet) OnNoIniternet(hasPinged, missedPings: false);
            }

            for (var next = Clock.RealTime + TimeBetweenPings; Clock.RealTime < next;) yield return null;
        }
    }

    private IEnumerator Ping()
    {
        using var patience = new CancellationTokenSource();
        var page = OnlineServices.Instance.Pages.Get(WebPages.Ping, patience.Token);
        if (hasPinged) askedAt = Clock.RealTime;
        var answerBy = Clock.RealTime + (hasPinged ? LongestAnswer : LongestAnswerOnNewConnection);
        while (!page.IsCompleted && Clock.RealTime < answerBy) yield return null;
        patience.Cancel();
        hasPinged = page.IsCompletedSuccessfully;
        if (hasPinged) (_failedPings, askedAt) = (0, double.PositiveInfinity);
        if (hasPinged == HasInternet) yield break;
        if (hasPinged) OnReconnectedToInternet(hasPinged);
        else if (++_failedPings < FailedPingsDisconnectionsTrigger) HxDebug.Log("Ping missed");
        else OnServiceMissing(page.Exception?.InnerException?.GetBaseException());
    }

    private void OnServiceMissing(Exception? reason)
    {
        HxDebug.LogWarningSF("The service does not answer: {0}", reason?.Message);
        OnNoIniternet(hasPinged, missedPings: true);
        if (reason is AuthenticationException && MultiplayerManager.IsAway) MenuManager.throbbler.DistrustService();
    }

    private void OnNoIniternet(bool hasPingedDestination, bool missedPings)
    {
        HxDebug.Log("Went offline " + (missedPings ? "(airplane mode/wifi off?)" : ""));
        HasInternet = false;
        Announce(hasPingedDestination);
        // Don't cover the screen in a room or on the way to one: the room has a connection of its own, which may still work.
        if (MultiplayerManager.IsAway) MenuManager.throbbler.WaitingForInternet();
    }

    /// <summary>
    /// Shows a banner at a table while the service doesn't answer. Without it, the table would look normal until the connection to the room counts as broken,
    /// much later.
    /// </summary>
    private IEnumerator TellAtTable()
    {
        while (true)
        {
            if (IsTableCutOff) NotificationBanner.Say(BlockingThrobbler.GetMsg(BlockingThrobbler.DisplayMsg.WaitingForInternet), isOutdated: () => !IsTableCutOff);
            yield return Wait.Seconds(1f);
        }
    }

    private void OnReconnectedToInternet(bool hasPingedDestination)
    {
        HxDebug.Log("Back online");
        HasInternet = true;
        Announce(hasPingedDestination);
        if (MultiplayerManager.IsAway) MenuManager.throbbler.Hide();
    }

    private IEnumerator Reconnect()
    {
        var room = MultiplayerManager.Instance;
        room.Stay.MoveTo(StayPhase.Lost);
        room.OnLeftRoom();
        while (!HasInternet)
        {
            var start = Clock.Time;
            HxDebug.Log("No Internet connection found so we wait for a connection or timeout....");
            while (!HasInternet && Clock.Time - start < GameConstants.DEFAULT_TIME_TO_AUTO_FOLD) yield return null;
            HxDebug.LogSF("Done Waiting For internet. Has Internet: {0}, Time Waited: {1}", HasInternet, Clock.Time - start);
        }

        HxDebug.LogSF(
            "Starting Reconnecting Throbbler.. Has Internet: {0} IsConnecting: {1}, ConnectedAndReady: {2}, In Room: {3}", HasInternet,
            room.IsConnecting, room.Client?.IsConnectedAndReady, room.Client?.IsInRoom);
        if (!isDisconnectionForcedByPlayer) room.Connect(room.Client!.NickName);
    }

    private void OnDebugView()
    {
        simulatingDisconnectionTimeToWait.Draw();
        if (!World.Current.Gui.Button("Simulate disconnection")) return;
        HxDebug.Log("Simulated disconnection");
        simulatingDisconnection = true;
        simulatingDisconnectionStartTime = Clock.Time;
        HasInternet = false;
        Announce(hasPingedDestination: false);
    }
}

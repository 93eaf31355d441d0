using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.GameCore.Backend;

/// <summary>The game's access to the account service: all requests to it, and the service's time.</summary>
public sealed partial class BackendManager : HxInstance<BackendManager>, IDisposable
{
    private IAccountClient? client;
    private Action<bool>? onAvailable;

    public BackendManager()
    {
        World.Current.EndWithWorld(this);
        Init();
    }

    /// <summary>The id of the account that the player is logged in to; empty before the log-in.</summary>
    public string UserId => PlayerData.LoggedInUser ?? "";

    /// <summary>The name that other players see.</summary>
    public string DisplayName => PlayerData.LastNameUsed;

    public BackendManagerEventHandler eventHandler { get; } = new();

    public BackendManagerTimeBasedEventHandler timeBasedEventHandler { get; } = new();

    /// <summary>Begins to look for the service, and calls back whenever the service is found or lost.</summary>
    public void Start(Action<bool> onAvailable)
    {
        this.onAvailable += onAvailable;
        client = OnlineServices.Instance.Accounts;
        client.AvailabilityChanged += onAvailable;
        client.EarlierRequestAnswered += OnEarlierRequestAnswered;
        client.Start();
    }

    public void Dispose()
    {
        client?.AvailabilityChanged -= onAvailable;
        client?.EarlierRequestAnswered -= OnEarlierRequestAnswered;
    }

    /// <summary>Handles the answer to a request that an earlier run of the game has sent.</summary>
    private static void OnEarlierRequestAnswered(Guid id, AccountReply reply)
    {
        TableChips.Instance.OnReply(id, reply);
        AchievementsAndMissionsManager.Instance.serverPusher.OnReply(id, reply);
        AccountBooks.Settle(reply);
    }

    private void Init()
    {
        DebugViewManager.AddPage(OnDebugView);
        LanguageManager.ChangeOnServer = eventHandler.userRequests.ChangeLanguage;
        _username = HxPrefs.Instance.GetString(HxPrefs.usernameKey);
        _password = HxPrefs.Instance.GetPassword();
        FaceBookManager.Instance.Init();
    }
}

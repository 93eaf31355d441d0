/*
 * Routes messages by their code to registered handlers. Init and RegisterToCallback may come in
 * either order: the subscription to the account client starts once both have happened, and ends
 * with Dispose. ProcessBackendAction turns a message into one HxServerData, which the handlers of
 * its code share.
 */
using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.GameCore.Data.Server;

/// <summary>Passes each message from the service on to the handlers that are registered for it.</summary>
public sealed class HxServerCallbackHandler : IDisposable
{
    public const string WON_LEADERBOARD_REWARD = "wonLeaderboardReward";
    public const string LEADERBOARD_RESETS_TOMORROW = "leaderboardResetsTomorrow";

    private readonly Dictionary<string, Action<HxServerData>?> callbackCollection = [];
    private bool isInitialised;
    private IAccountClient? client;

    public void Init()
    {
        isInitialised = true;
        World.Current.EndWithWorld(this);
        RegisterToBackend();
    }

    public void RegisterToCallback(string code, Action<HxServerData> handler)
    {
        // Adding to a missing or null entry yields just the new handler; one that is registered
        // twice runs twice.
        callbackCollection[code] = callbackCollection.GetValueOrDefault(code) + handler;
        RegisterToBackend();
    }

    public void UnregisterFromCallback(string code, Action<HxServerData> handler)
    {
        // Removing the last handler leaves the key with a null value, which ProcessBackendAction
        // skips.
        if (callbackCollection.TryGetValue(code, out var handlers)) callbackCollection[code] = handlers - handler;
        else HxDebug.LogErrorSF("Unable to unregiser callback of type: {0}", code);
    }

    public void Dispose() => client?.MessageReceived -= ProcessBackendAction;

    /// <summary>Starts to receive messages once there is a handler. Until then, the service keeps them.</summary>
    private void RegisterToBackend()
    {
        // The client check keeps later registrations from subscribing again, which would run the
        // handlers twice per message.
        if (!isInitialised || client is not null || callbackCollection.Count == 0) return;
        client = OnlineServices.Instance.Accounts;
        client.MessageReceived += ProcessBackendAction;
    }

    private void ProcessBackendAction(ScriptMessage message)
    {
        if (callbackCollection.GetValueOrDefault(message.Code) is not { } handlers) return;
        // Goes through JSON text, so that the fields added below don't end up in the message's own
        // data.
        var data = new HxServerData(message.Data.ToJsonString());
        data.AddString("shortCode", message.Code);
        data.AddString("summary", message.Summary);
        data.AddString("title", message.Title);
        data.AddString("subtitle", message.Subtitle);
        data.AddBool("notification", message.Notification ?? false);
        handlers(data);
    }
}

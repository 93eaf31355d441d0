using System.Text.Json.Nodes;
using Faceoff.Engine.Drawing;

namespace Faceoff.GameCore.Backend;

/// <summary>
/// The log-in to a social network, on machines that have one. All answers come on the main thread. <see cref="OnlineServices"/> holds the network.
/// </summary>
public interface ISocialNetwork
{
    /// <summary>Whether the network knows the player, perhaps from an earlier run.</summary>
    bool IsLoggedIn { get; }

    void Initialise(Action onReady);

    /// <summary>Asks the player to log in, and to grant the game these permissions.</summary>
    void LogIn(IReadOnlyList<string> permissions, Action<LogInResult> onResult);

    void LogOut();

    /// <summary>Requests data from the network by its path.</summary>
    void Get(string path, Action<Reply> onReply);

    /// <param name="Error">What went wrong; empty when nothing did.</param>
    /// <param name="IsCancelled">Whether the player has cancelled the log-in.</param>
    /// <param name="AccessToken">Proves to the service who the player is. A secret.</param>
    public sealed record LogInResult(string Error, bool IsCancelled = false, string AccessToken = "");

    /// <param name="Error">What went wrong; empty when nothing did.</param>
    /// <param name="Data">The answer, unless it is a picture.</param>
    /// <param name="Picture">The answer, when it is a picture.</param>
    public sealed record Reply(string Error, JsonObject? Data = null, Surface? Picture = null);
}

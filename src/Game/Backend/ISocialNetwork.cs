using System.Text.Json.Nodes;
using Faceoff.Engine.Drawing;

namespace Faceoff.GameCore.Backend;

/// <summary>The log-in to a social network, on machines that have one. All callbacks run on the main thread.</summary>
public interface ISocialNetwork
{
    /// <summary>Whether the player is logged in, perhaps since an earlier run.</summary>
    bool IsLoggedIn { get; }

    void Initialise(Action onReady);

    /// <summary>Asks the player to log in, and to grant these permissions.</summary>
    void LogIn(IReadOnlyList<string> permissions, Action<LogInResult> onResult);

    void LogOut();

    /// <summary>Requests the data under a path from the social network.</summary>
    void Get(string path, Action<Reply> onReply);

    /// <param name="Error">What went wrong; empty when nothing did.</param>
    /// <param name="IsCancelled">Whether the player has cancelled the log-in.</param>
    /// <param name="AccessToken">The secret that proves to the service who the player is.</param>
    public sealed record LogInResult(string Error, bool IsCancelled = false, string AccessToken = "");

    /// <param name="Error">What went wrong; empty when nothing did.</param>
    /// <param name="Data">The data, if no picture was requested.</param>
    /// <param name="Picture">The picture, if one was requested.</param>
    public sealed record Reply(string Error, JsonObject? Data = null, Surface? Picture = null);
}

using System.Text.Json.Nodes;
using Faceoff.Engine.Drawing;

namespace Faceoff.GameCore.Backend;

/// <summary>
/// The log-in to a social network, on machines that have one. All answers come on the main thread. Whoever starts the game connects it, see
/// <see cref="OnlineServices"/>.
/// </summary>
public interface ISocialNetwork
{
    /// <summary>Whether the network knows the player, perhaps from an earlier run.</summary>
    bool IsLoggedIn { get; }

    void Initialise(Action onReady);

    /// <summary>Has the player log in, and allow the game to read these things.</summary>
    void LogIn(IReadOnlyList<string> permissions, Action<LogInResult> onResult);

    void LogOut();

    /// <summary>Asks for something that the network knows, by its path.</summary>
    void Get(string path, Action<Reply> onReply);

    /// <param name="Error">What went wrong; empty when nothing did.</param>
    /// <param name="IsCancelled">The player has changed his or her mind.</param>
    /// <param name="AccessToken">Proves to the service who the player is. A secret.</param>
    public sealed record LogInResult(string Error, bool IsCancelled = false, string AccessToken = "");

    /// <param name="Error">What went wrong; empty when nothing did.</param>
    /// <param name="Data">The answer in words.</param>
    /// <param name="Picture">The answer, when it is a picture.</param>
    public sealed record Reply(string Error, JsonObject? Data = null, Surface? Picture = null);
}

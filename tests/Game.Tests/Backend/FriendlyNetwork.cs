using Faceoff.Engine.Drawing;

namespace Faceoff.GameCore.Tests.Backend;

/// <summary>A social network that lets everybody in.</summary>
internal sealed class FriendlyNetwork : ISocialNetwork
{
    public bool IsLoggedIn { get; set; }

    /// <summary>How the next log-in ends.</summary>
    public ISocialNetwork.LogInResult Next { get; set; } = new("", AccessToken: "token");

    /// <summary>The paths that the game has asked for.</summary>
    public List<string> Asked { get; } = [];

    public void Initialise(Action onReady) => onReady();

    public void LogIn(IReadOnlyList<string> permissions, Action<ISocialNetwork.LogInResult> onResult)
    {
        IsLoggedIn = Next.AccessToken.Length > 0;
        onResult(Next);
    }

    public void LogOut() => IsLoggedIn = false;

    public void Get(string path, Action<ISocialNetwork.Reply> onReply)
    {
        Asked.Add(path);
        onReply(path.Contains("picture") ? new("", Picture: new Surface(128, 128)) : new("", new() { ["id"] = "17" }));
    }
}

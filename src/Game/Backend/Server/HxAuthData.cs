namespace Faceoff.GameCore.Backend;

/// <summary>The web account service's answer to an e-mail address and a password.</summary>
public sealed class HxAuthData(bool auth, string displayName, string oldPassword)
{
    /// <summary>The answer if there is no such account.</summary>
    public static HxAuthData None { get; } = new(false, "", "");

    /// <summary>Whether address and password belong to an account.</summary>
    public bool auth { get; } = auth;

    /// <summary>The name that other players see.</summary>
    public string displayName { get; } = displayName;

    /// <summary>A temporary password. If the log-in with the typed password fails, the game uses the temporary one, and then sets the typed one.</summary>
    public string oldPassword { get; } = oldPassword;
}

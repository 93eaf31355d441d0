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

    /// <summary>A temporary password with which the game can log in. The game then replaces it by the password that the player has typed.</summary>
    public string oldPassword { get; } = oldPassword;
}

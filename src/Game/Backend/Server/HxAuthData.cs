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

    /// <summary>The game account's password. It stays the old one when the player chooses a new password on the game's web site.</summary>
    public string oldPassword { get; } = oldPassword;
}

namespace Faceoff.GameCore.Backend;

/// <summary>What the web account service says to an e-mail address and a password.</summary>
public sealed class HxAuthData(bool auth, string displayName, string oldPassword)
{
    /// <summary>The answer to whoever has no account.</summary>
    public static HxAuthData None { get; } = new(false, "", "");

    /// <summary>Address and password belong to an account.</summary>
    public bool auth { get; } = auth;

    /// <summary>The account's name for others to see.</summary>
    public string displayName { get; } = displayName;

    /// <summary>The password that opens the account in the game.</summary>
    public string oldPassword { get; } = oldPassword;
}

namespace Faceoff.Online.Protocol.Accounts;

/// <summary>
/// Gives a user name and password to the account that is signed in, or to a new account if nobody is. An account that already has a name is renamed if the
/// password is the account's own. With another password, the player gets a new account.
/// </summary>
public sealed class Registration(string userName, string password, string displayName) : SignInRequest
{
    public string UserName { get; } = userName;

    public string Password { get; } = password;

    public string DisplayName { get; } = displayName;
}

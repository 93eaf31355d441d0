namespace Faceoff.Online.Protocol.Accounts;

/// <summary>
/// Gives a user name and password to the account that is signed in, or to a new one when nobody is. An account that has a name gets another if the
/// password is its own; with any other password a new account begins.
/// </summary>
public sealed class Registration(string userName, string password, string displayName) : SignInRequest
{
    public string UserName { get; } = userName;

    public string Password { get; } = password;

    public string DisplayName { get; } = displayName;
}

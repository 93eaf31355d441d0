namespace Faceoff.Online.Protocol.Accounts;

/// <summary>Gives a user name and password to the account of this device, or to a new account when nobody is signed in.</summary>
public sealed class Registration(string userName, string password, string displayName) : SignInRequest
{
    public string UserName { get; } = userName;

    public string Password { get; } = password;

    public string DisplayName { get; } = displayName;
}

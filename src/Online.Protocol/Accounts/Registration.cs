namespace Faceoff.Online.Protocol.Accounts;

/// <summary>
/// Gives the signed-in account a user name and password. Creates a new account instead if nobody is signed in, or if the account already has another
/// password.
/// </summary>
public sealed class Registration(string userName, string password, string displayName) : SignInRequest
{
    public string UserName { get; } = userName;

    public string Password { get; } = password;

    public string DisplayName { get; } = displayName;
}

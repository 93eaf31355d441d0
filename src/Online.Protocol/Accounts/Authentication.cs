namespace Faceoff.Online.Protocol.Accounts;

/// <summary>Signs in with a user name and password.</summary>
public sealed class Authentication(string userName, string password) : SignInRequest
{
    public string UserName { get; } = userName;

    public string Password { get; } = password;
}

using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.GameCore.Backend;

/// <summary>The service's answer to a log-in or a registration.</summary>
public sealed class HxServerAuthData : HxServerAbstractSpecificData
{
    public HxServerAuthData(HxServerData reply)
        : base(reply)
    {
        AuthToken = reply.GetString("authToken");
        NewPlayer = reply.GetBool("newPlayer") ?? false;
        UserId = reply.GetString("userId");
    }

    public HxServerAuthData(string error)
        : base(error)
    {
    }

    public string AuthToken { get; } = "";

    /// <summary>Whether the account has just been created.</summary>
    public bool NewPlayer { get; }

    public string UserId { get; } = "";

    /// <summary>Whether the service has refused the name or the password. Another attempt with them would fail, too.</summary>
    public bool IsRefused => Says(AccountErrors.Credentials);

    /// <summary>Whether the service checks no passwords for some minutes, as there were too many wrong ones.</summary>
    public bool IsBarred => Says(AccountErrors.Guesses);

    /// <summary>Whether another player has this user name.</summary>
    public bool IsTaken => Says(AccountErrors.Taken);

    private bool Says(string code) => HasErrors && new HxServerData(Error).GetString("error") == code;
}

using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.GameCore.Backend;

/// <summary>The answer to whoever wants to log in or register.</summary>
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

    /// <summary>The account has only now been made.</summary>
    public bool NewPlayer { get; }

    public string UserId { get; } = "";

    /// <summary>The service has looked and refused: another attempt with the same name and password is in vain.</summary>
    public bool IsRefused => Says(AccountErrors.Credentials);

    /// <summary>Too many wrong passwords have come from here: for some minutes the service doesn't look at any.</summary>
    public bool IsBarred => Says(AccountErrors.Guesses);

    /// <summary>Somebody else has this user name.</summary>
    public bool IsTaken => Says(AccountErrors.Taken);

    private bool Says(string code) => HasErrors && new HxServerData(Error).GetString("error") == code;
}

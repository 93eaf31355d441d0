namespace Faceoff.Online.Protocol.Accounts;

/// <summary>The codes under "error" in the errors object of a reply.</summary>
public static class AccountErrors
{
    /// <summary>The user name, password or other log-in is wrong.</summary>
    public const string Credentials = "credentials";

    /// <summary>Too many wrong passwords have come from this device or address: for some minutes the service refuses even the right one.</summary>
    public const string Guesses = "guesses";

    /// <summary>The service can't handle the request yet, and has changed nothing. Send the request again soon, as <see cref="AccountClient"/> does.</summary>
    public const string Busy = "busy";

    /// <summary>The user name or social network log-in belongs to another account.</summary>
    public const string Taken = "taken";

    /// <summary>Too little gold.</summary>
    public const string Funds = "funds";

    /// <summary>The request is malformed, or names something unknown, such as an event or a shop item.</summary>
    public const string Unknown = "unknown";

    /// <summary>The account's state doesn't allow the request: for example, nobody is signed in, or the reward is claimed already.</summary>
    public const string State = "state";

    /// <summary>The service gave no answer. It may have carried out the request.</summary>
    public const string Transport = "transport";
}

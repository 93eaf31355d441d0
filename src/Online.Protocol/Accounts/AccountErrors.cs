namespace Faceoff.Online.Protocol.Accounts;

/// <summary>The codes under "error" in the errors object of a reply.</summary>
public static class AccountErrors
{
    /// <summary>User name or password refused.</summary>
    public const string Credentials = "credentials";

    /// <summary>Too many wrong passwords have come from there: for some minutes none is looked at, not even the right one.</summary>
    public const string Guesses = "guesses";

    /// <summary>Too many are signing in. Nothing has been done; ask again in a moment, as <see cref="AccountClient"/> does by itself.</summary>
    public const string Busy = "busy";

    /// <summary>The user name belongs to somebody else.</summary>
    public const string Taken = "taken";

    /// <summary>Too little gold.</summary>
    public const string Funds = "funds";

    /// <summary>No such event, good or goal, or a malformed request.</summary>
    public const string Unknown = "unknown";

    /// <summary>The account is not in a state that allows it: not signed in, not owned, not earned, claimed already.</summary>
    public const string State = "state";

    /// <summary>The service gave no answer; says nothing about the request itself.</summary>
    public const string Transport = "transport";
}

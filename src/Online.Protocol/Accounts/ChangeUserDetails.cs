namespace Faceoff.Online.Protocol.Accounts;

/// <summary>Changes the account's language or display name. A property that is null changes nothing.</summary>
public sealed class ChangeUserDetails : AccountRequest
{
    public string? Language { get; set; }

    public string? DisplayName { get; set; }

    public override bool IsDurable => true;
}

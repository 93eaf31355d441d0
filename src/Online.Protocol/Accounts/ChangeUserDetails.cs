namespace Faceoff.Online.Protocol.Accounts;

/// <summary>Changes the account's language or display name; what is null stays as it is.</summary>
public sealed class ChangeUserDetails : AccountRequest
{
    public string? Language { get; set; }

    public string? DisplayName { get; set; }

    public override bool IsDurable => true;
}

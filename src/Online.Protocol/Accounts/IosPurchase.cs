namespace Faceoff.Online.Protocol.Accounts;

/// <summary>Sends the store's receipt for a purchase on iOS.</summary>
public sealed class IosPurchase(string receipt, bool sandbox) : AccountRequest
{
    public string Receipt { get; } = receipt;

    public bool Sandbox { get; } = sandbox;

    public bool UniqueTransactionByPlayer { get; set; }

    public override bool IsDurable => true;
}

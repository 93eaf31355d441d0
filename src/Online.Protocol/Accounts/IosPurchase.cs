namespace Faceoff.Online.Protocol.Accounts;

/// <summary>Hands in a store receipt that comes as one text.</summary>
public sealed class IosPurchase(string receipt, bool sandbox) : AccountRequest
{
    public string Receipt { get; } = receipt;

    public bool Sandbox { get; } = sandbox;

    public bool UniqueTransactionByPlayer { get; set; }

    public override bool IsDurable => true;
}

namespace Faceoff.Online.Protocol.Accounts;

/// <summary>Sends a store receipt that consists of a signed text and its signature.</summary>
public sealed class GooglePlayPurchase(string signature, string signedData) : AccountRequest
{
    public string Signature { get; } = signature;

    public string SignedData { get; } = signedData;

    public bool UniqueTransactionByPlayer { get; set; } = true;

    public override bool IsDurable => true;
}

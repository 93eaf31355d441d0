namespace Faceoff.Online.Protocol.Accounts;

/// <summary>Hands in a store receipt whose signed text and signature come apart.</summary>
public sealed class GooglePlayPurchase(string signature, string signedData) : AccountRequest
{
    public string Signature { get; } = signature;

    public string SignedData { get; } = signedData;

    public bool UniqueTransactionByPlayer { get; set; } = true;

    public override bool IsDurable => true;
}

namespace Faceoff.Online.Protocol.Store;

/// <summary>A paid purchase. Its receipt is an object whose "Payload" text holds the signed "json" and the "signature".</summary>
public sealed record StorePurchase(StoreProduct Product, string TransactionId, string Receipt);

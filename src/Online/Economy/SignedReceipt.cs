namespace Faceoff.Online.Economy;

/// <summary>A receipt: the <see cref="StoreOrder"/> as text, and the store's signature of that text.</summary>
internal sealed record SignedReceipt(string Json, string Signature);

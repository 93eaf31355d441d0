namespace Faceoff.Online.Economy;

/// <summary>A receipt in one piece: the <see cref="StoreOrder"/> as text, and the store's signature of that text.</summary>
internal sealed record SignedReceipt(string Json, string Signature);

namespace Faceoff.Online.Economy;

/// <summary>What the store says it has sold.</summary>
internal sealed record StoreOrder(string OrderId, string ProductId);

namespace Faceoff.Online.Economy;

/// <summary>The part of a receipt that says what the store has sold.</summary>
internal sealed record StoreOrder(string OrderId, string ProductId);

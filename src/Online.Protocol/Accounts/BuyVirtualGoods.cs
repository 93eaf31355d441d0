namespace Faceoff.Online.Protocol.Accounts;

/// <summary>Buys heroes, action cards, speech bubbles or sacks with gold.</summary>
public sealed class BuyVirtualGoods(string shortCode, string currencyShortCode, int quantity) : AccountRequest
{
    public string ShortCode { get; } = shortCode;

    public string CurrencyShortCode { get; } = currencyShortCode;

    public int Quantity { get; } = quantity;

    public override bool IsDurable => true;
}

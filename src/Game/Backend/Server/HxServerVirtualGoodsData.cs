namespace Faceoff.GameCore.Backend;

/// <summary>The answer to a purchase with gold.</summary>
public sealed class HxServerVirtualGoodsData : HxServerAbstractSpecificData
{
    public HxServerVirtualGoodsData(string error)
        : base(error)
    {
    }

    public HxServerVirtualGoodsData(string virtualGoodShortCode, int quantity, string currencyShortCode, int currencyConsumed) =>
        (VirtualGoodShortCode, Quantity, CurrencyShortCode, CurrencyConsumed) = (virtualGoodShortCode, quantity, currencyShortCode, currencyConsumed);

    /// <summary>The short code of the bought good.</summary>
    public string VirtualGoodShortCode { get; } = "";

    public int Quantity { get; }

    public string CurrencyShortCode { get; } = "";

    /// <summary>The price that was paid.</summary>
    public int CurrencyConsumed { get; }
}

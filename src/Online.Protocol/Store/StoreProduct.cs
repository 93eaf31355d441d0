namespace Faceoff.Online.Protocol.Store;

/// <summary>Something that the store sells for money.</summary>
public sealed record StoreProduct(string Id, string Title, decimal Price, string Currency)
{
    /// <summary>The kind of product. Packs can be bought again and again.</summary>
    public string Type => "Consumable";

    public bool IsAvailable => true;

    public string PriceText => string.Create(System.Globalization.CultureInfo.InvariantCulture, $"{Currency} {Price:0.00}");
}

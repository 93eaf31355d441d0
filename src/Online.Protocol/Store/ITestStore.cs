namespace Faceoff.Online.Protocol.Store;

/// <summary>The service's side of the test store.</summary>
public interface ITestStore
{
    Task<List<StoreProduct>> Products();

    /// <summary>Signs the receipt of an order, as often as it is asked for: the order is credited only once.</summary>
    /// <returns>Null when there is no such product.</returns>
    Task<string?> Sell(string product, Guid order);
}

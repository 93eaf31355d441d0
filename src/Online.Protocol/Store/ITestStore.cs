namespace Faceoff.Online.Protocol.Store;

/// <summary>The service's side of the test store.</summary>
public interface ITestStore
{
    Task<List<StoreProduct>> Products();

    /// <summary>Returns the signed receipt of an order. It may be asked for again, as the order is credited only once.</summary>
    /// <returns>Null when there is no such product.</returns>
    Task<string?> Sell(string product, Guid order);
}

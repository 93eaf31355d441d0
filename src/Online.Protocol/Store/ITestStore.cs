namespace Faceoff.Online.Protocol.Store;

/// <summary>The service's test store, in which purchases cost nothing.</summary>
public interface ITestStore
{
    Task<List<StoreProduct>> Products();

    /// <summary>Places an order, and returns its signed receipt. The same order can be sent again, as it is credited only once.</summary>
    /// <returns>The receipt; null if there is no such product.</returns>
    Task<string?> Sell(string product, Guid order);
}

/*
 * Fetches the products and posts orders through one HttpClient that all instances share.
 */
using System.Net.Http.Json;

namespace Faceoff.Online.Protocol.Store;

/// <summary>The network connection to the service's test store, in which purchases cost nothing.</summary>
public sealed class HttpTestStore(Uri service) : ITestStore
{
    private static readonly HttpClient Http = new(new HttpLine()) { Timeout = TimeSpan.FromSeconds(10), MaxResponseContentBufferSize = WireProtocol.LongestReply };

    /// <summary>
    /// A 404 throws HttpRequestException with that status, which TestStoreClient takes to mean that
    /// there is no store.
    /// </summary>
    public async Task<List<StoreProduct>> Products() =>
        await Http.GetFromJsonAsync(WebPages.At(service, WebPages.StoreProducts), StoreJson.Default.ListStoreProduct) ?? [];

    public async Task<string?> Sell(string product, Guid order)
    {
        var page = $"{WebPages.StoreOrders}?product={Uri.EscapeDataString(product)}&order={order:N}";
        using var reply = await Http.PostAsync(WebPages.At(service, page), null);
        // A status outside 200 to 299 throws; TestStoreClient then drops a new order, but keeps an
        // earlier run's file.
        return await reply.EnsureSuccessStatusCode().Content.ReadAsStringAsync();
    }
}

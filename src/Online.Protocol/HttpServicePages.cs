/*
 * Downloads a page of the service as text, through one HTTP client that all instances share.
 */
namespace Faceoff.Online.Protocol;

/// <summary>Fetches the service's web pages over the network.</summary>
public sealed class HttpServicePages(Uri service) : IServicePages
{
    /// <summary>
    /// Without a timeout here, only the caller's patience ends a slow request.
    /// </summary>
    private static readonly HttpClient Http = new(new HttpLine()) { Timeout = Timeout.InfiniteTimeSpan, MaxResponseContentBufferSize = WireProtocol.LongestReply };

    public Task<string> Get(string page, CancellationToken patience = default) => Http.GetStringAsync(WebPages.At(service, page), patience);
}

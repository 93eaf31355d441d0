namespace Faceoff.Online.Protocol;

/// <summary>Fetches the service's <see cref="WebPages"/>.</summary>
public interface IServicePages
{
    /// <exception cref="HttpRequestException">There is no such page, or the service can't be reached.</exception>
    Task<string> Get(string page, CancellationToken patience = default);
}

namespace Faceoff.Online.Protocol;

/// <summary>Fetches the service's <see cref="WebPages"/>.</summary>
public interface IServicePages
{
    /// <exception cref="HttpRequestException">There is no such page, or nobody to ask for it.</exception>
    Task<string> Get(string page, CancellationToken patience = default);
}

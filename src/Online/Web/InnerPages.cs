using Faceoff.Online.Hosting;
using Faceoff.Online.Protocol;

namespace Faceoff.Online.Web;

/// <summary>
/// Gives a game the web pages of the service that runs in the same process. Seldom needed pages come from the web server, which starts with the first request.
/// </summary>
internal sealed class InnerPages(OnlineSettings settings) : IServicePages
{
    public Task<string> Get(string page, CancellationToken patience = default) => page switch
    {
        WebPages.Ping => Task.FromResult("pong"),
        WebPages.AllowedVersions => Task.FromResult(settings.AllowedVersions),
        _ => new HttpServicePages(settings.Uri).Get(page, patience),
    };
}

using Faceoff.Online.Hosting;
using Faceoff.Online.Protocol;

namespace Faceoff.Online.Web;

/// <summary>
/// Gives the service's web pages to the game that runs the service in its own process. Answers frequent requests itself, and sends the others to the web
/// server, which starts on demand.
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

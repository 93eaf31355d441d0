using Faceoff.Online.Hosting;
using Faceoff.Online.Protocol;

namespace Faceoff.Online.Web;

/// <summary>
/// Gives a game the web pages of the service in the same process. Answers frequent requests itself; the others go to the web server, which starts on demand.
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

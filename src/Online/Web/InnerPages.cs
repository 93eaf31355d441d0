using Faceoff.Online.Hosting;
using Faceoff.Online.Protocol;

namespace Faceoff.Online.Web;

/// <summary>Answers what every game asks the service in its own process. The rare pages come from its web server, which is there by then.</summary>
internal sealed class InnerPages(OnlineSettings settings) : IServicePages
{
    public Task<string> Get(string page, CancellationToken patience = default) => page switch
    {
        WebPages.Ping => Task.FromResult("pong"),
        WebPages.AllowedVersions => Task.FromResult(settings.AllowedVersions),
        _ => new HttpServicePages(settings.Uri).Get(page, patience),
    };
}

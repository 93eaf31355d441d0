namespace Faceoff.Online.Hosting;

/// <summary>
/// Treats the service as public as soon as a request has come through a proxy, even if no public address is set. A public service limits connections and
/// requests, and by default sells nothing for free.
/// </summary>
internal sealed class Privacy(OnlineSettings settings, ILogger<Privacy> logger) : IMiddleware
{
    private static readonly string[] MarksOfProxies = ["X-Forwarded-For", "X-Original-For", "X-Forwarded-Host", "X-Real-IP", "Forwarded", "Via"];

    public Task InvokeAsync(HttpContext context, RequestDelegate next)
    {
        if (settings.IsPrivate && !IsFromHere(context.Request))
        {
            settings.IsReachedFromElsewhere = true;
            logger.LogWarning("Others reach this service: nothing is sold for nothing any more. Set BaseUrl to the address that they use.");
        }

        return next(context);
    }

    private static bool IsFromHere(HttpRequest request) =>
        (request.Host.Host == "localhost" || (System.Net.IPAddress.TryParse(request.Host.Host, out var host) && System.Net.IPAddress.IsLoopback(host)))
        && !Array.Exists(MarksOfProxies, request.Headers.ContainsKey);
}

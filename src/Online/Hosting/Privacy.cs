namespace Faceoff.Online.Hosting;

/// <summary>
/// A service that listens on its own machine alone gives away what it would sell to others. Whoever forgets to tell it of a proxy must not have it
/// give that to everybody: the first request that comes from elsewhere ends it.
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

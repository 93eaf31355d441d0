namespace Faceoff.Online.Hosting;

/// <summary>
/// Where everybody from elsewhere comes in. A game has two connections as long as it runs, and a browser some for a moment; there is a number of them
/// for each address. A page that fails is told of like any other call.
/// </summary>
internal sealed class Gate(OnlineSettings settings, FaultLog faults, ILogger<Gate> logger) : IMiddleware
{
    /// <summary>Enough for a school. All of them together may make the service remember half-finished messages of a hundred megabytes.</summary>
    private readonly Places connections = new(forOne: 600);
    private int warnings;

    public async Task InvokeAsync(HttpContext context, RequestDelegate next)
    {
        using var place = connections.Take(settings.IsPrivate ? context.Connection.Id : context.Address());
        if (place is null)
        {
            if (Interlocked.Increment(ref warnings) == 1)
                logger.LogWarning("One address has more connections than a school. If it is a proxy on another machine, name it in the setting Proxy.");
            context.Response.StatusCode = StatusCodes.Status429TooManyRequests;
            return;
        }

        try
        {
            await next(context);
        }
        catch (Exception exception) when (exception is not (BadHttpRequestException or OperationCanceledException) && !context.Response.HasStarted)
        {
            faults.Tell(exception);
            context.Response.StatusCode = StatusCodes.Status500InternalServerError;
        }
    }
}

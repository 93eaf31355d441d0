using System.Collections.Concurrent;

namespace Faceoff.Online.Hosting;

/// <summary>
/// Ends the old line of a game that comes back over a new one. It may have died without a word, as when a router starts anew: the framework would wait for its goodbye,
/// and then take the new one for lost, too.
/// </summary>
internal sealed class ReturningLines : IMiddleware
{
    private readonly ConcurrentDictionary<string, HttpContext> lines = new();

    public async Task InvokeAsync(HttpContext context, RequestDelegate next)
    {
        if (context.Request.Query["id"].ToString() is not { Length: > 0 } token)
        {
            await next(context);
            return;
        }

        if (lines.TryGetValue(token, out var old)) old.Abort();
        lines[token] = context;
        try
        {
            await next(context);
        }
        finally
        {
            lines.TryRemove(KeyValuePair.Create(token, context));
        }
    }
}

using System.Collections.Concurrent;

namespace Faceoff.Online.Hosting;

/// <summary>
/// Closes a game's old connection when the game reconnects. Otherwise, the reconnect could fail, as the framework first waits until the old connection ends.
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

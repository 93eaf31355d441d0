using Microsoft.AspNetCore.SignalR;

namespace Faceoff.Online.Hosting;

/// <summary>Lets the first callers wait until the grains that answer them are there.</summary>
internal sealed class SiloHubFilter(Silo silo) : IHubFilter
{
    public async ValueTask<object?> InvokeMethodAsync(
        HubInvocationContext invocationContext, Func<HubInvocationContext, ValueTask<object?>> next)
    {
        await silo.Ready;
        return await next(invocationContext);
    }
}

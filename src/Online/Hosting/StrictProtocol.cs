using Faceoff.Online.Protocol;
using Microsoft.AspNetCore.SignalR.Protocol;

namespace Faceoff.Online.Hosting;

/// <summary>
/// Ends the line of whoever calls what a hub doesn't have. The framework would say so, and go on listening: each time that costs an exception, and nobody
/// counts them.
/// </summary>
internal sealed class StrictProtocol(IHubProtocol protocol) : GuardedProtocol(protocol)
{
    protected override void Check(HubMessage? message, long waiting)
    {
        // Neither hub takes streams, or asks a game for anything that it would have to complete.
        if (message is InvocationBindingFailureMessage or StreamBindingFailureMessage or CompletionMessage)
            throw new OperationCanceledException("There is no such call.");
    }
}

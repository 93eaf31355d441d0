using Faceoff.Online.Protocol;
using Microsoft.AspNetCore.SignalR.Protocol;

namespace Faceoff.Online.Hosting;

/// <summary>
/// Closes the connection of a client that calls a method that the hub doesn't have. The framework would let the client go on, and each such call costs an
/// exception.
/// </summary>
internal sealed class StrictProtocol(IHubProtocol protocol) : GuardedProtocol(protocol)
{
    protected override void Check(HubMessage? message, long waiting)
    {
        // Besides unknown calls, refuse stream data and results: the hubs never ask a game for either.
        if (message is InvocationBindingFailureMessage or StreamBindingFailureMessage or CompletionMessage)
            throw new OperationCanceledException("There is no such call.");
    }
}

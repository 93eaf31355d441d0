using Microsoft.AspNetCore.SignalR.Protocol;

namespace Faceoff.Online.Protocol;

/// <summary>Closes the connection if a message from the service has no end. The framework would wait for the rest until the memory is full.</summary>
internal sealed class BoundedProtocol(IHubProtocol protocol) : GuardedProtocol(protocol)
{
    // The longest message in bytes: the longest reply, with four bytes a character.
    private const int MostBytes = 4 * WireProtocol.LongestReply;

    protected override void Check(HubMessage? message, long waiting)
    {
        if (message is null && waiting > MostBytes) throw new InvalidDataException("The message has no end.");
    }
}

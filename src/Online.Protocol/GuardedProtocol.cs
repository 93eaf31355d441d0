using System.Buffers;
using System.Diagnostics.CodeAnalysis;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.SignalR;
using Microsoft.AspNetCore.SignalR.Protocol;

namespace Faceoff.Online.Protocol;

/// <summary>A hub's protocol that closes the connection after a bad message. The framework itself would keep the connection open.</summary>
public abstract class GuardedProtocol(IHubProtocol protocol) : IHubProtocol
{
    public string Name => protocol.Name;

    public int Version => protocol.Version;

    public TransferFormat TransferFormat => protocol.TransferFormat;

    public bool IsVersionSupported(int version) => protocol.IsVersionSupported(version);

    public bool TryParseMessage(ref ReadOnlySequence<byte> input, IInvocationBinder binder, [NotNullWhen(true)] out HubMessage? message)
    {
        var isWhole = protocol.TryParseMessage(ref input, binder, out message);
        Check(message, input.Length);
        return isWhole;
    }

    public void WriteMessage(HubMessage message, IBufferWriter<byte> output) => protocol.WriteMessage(message, output);

    public ReadOnlyMemory<byte> GetMessageBytes(HubMessage message) => protocol.GetMessageBytes(message);

    /// <summary>Checks a message. Any exception closes the connection.</summary>
    /// <param name="message">Null if the rest of the message has yet to arrive.</param>
    /// <param name="waiting">The number of bytes that have arrived, but are not yet read as a message.</param>
    protected abstract void Check(HubMessage? message, long waiting);
}

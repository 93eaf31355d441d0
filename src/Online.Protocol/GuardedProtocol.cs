using System.Buffers;
using System.Diagnostics.CodeAnalysis;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.SignalR;
using Microsoft.AspNetCore.SignalR.Protocol;

namespace Faceoff.Online.Protocol;

/// <summary>A hub's protocol, with a guard who may end the line: the framework itself goes on listening, whatever comes.</summary>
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

    /// <summary>Whatever it throws ends the line.</summary>
    /// <param name="message">None if the rest of it has yet to come.</param>
    /// <param name="waiting">How many bytes have come that are in no message yet.</param>
    protected abstract void Check(HubMessage? message, long waiting);
}

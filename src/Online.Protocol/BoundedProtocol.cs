using System.Buffers;
using System.Diagnostics.CodeAnalysis;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.SignalR;
using Microsoft.AspNetCore.SignalR.Protocol;

namespace Faceoff.Online.Protocol;

/// <summary>Hangs up on a service whose message has no end. The framework would wait for the rest until the memory is full.</summary>
internal sealed class BoundedProtocol(IHubProtocol protocol) : IHubProtocol
{
    // The longest reply, whatever characters it has.
    private const int MostBytes = 4 * WireProtocol.LongestReply;

    public string Name => protocol.Name;

    public int Version => protocol.Version;

    public TransferFormat TransferFormat => protocol.TransferFormat;

    public bool IsVersionSupported(int version) => protocol.IsVersionSupported(version);

    public bool TryParseMessage(ref ReadOnlySequence<byte> input, IInvocationBinder binder, [NotNullWhen(true)] out HubMessage? message)
    {
        if (protocol.TryParseMessage(ref input, binder, out message)) return true;
        return input.Length <= MostBytes ? false : throw new InvalidDataException("The message has no end.");
    }

    public void WriteMessage(HubMessage message, IBufferWriter<byte> output) => protocol.WriteMessage(message, output);

    public ReadOnlyMemory<byte> GetMessageBytes(HubMessage message) => protocol.GetMessageBytes(message);
}

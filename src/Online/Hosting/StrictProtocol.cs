using System.Buffers;
using System.Diagnostics.CodeAnalysis;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.SignalR;
using Microsoft.AspNetCore.SignalR.Protocol;

namespace Faceoff.Online.Hosting;

/// <summary>
/// Ends the line of whoever calls what a hub doesn't have. The framework would say so, and go on listening: each time that costs an exception, and nobody
/// counts them.
/// </summary>
internal sealed class StrictProtocol(IHubProtocol protocol) : IHubProtocol
{
    public string Name => protocol.Name;

    public int Version => protocol.Version;

    public TransferFormat TransferFormat => protocol.TransferFormat;

    public bool IsVersionSupported(int version) => protocol.IsVersionSupported(version);

    public bool TryParseMessage(ref ReadOnlySequence<byte> input, IInvocationBinder binder, [NotNullWhen(true)] out HubMessage? message)
    {
        var isWhole = protocol.TryParseMessage(ref input, binder, out message);
        // Neither hub takes streams, or asks a game for anything that it would have to complete.
        if (message is InvocationBindingFailureMessage or StreamBindingFailureMessage or CompletionMessage)
            throw new OperationCanceledException("There is no such call.");
        return isWhole;
    }

    public void WriteMessage(HubMessage message, IBufferWriter<byte> output) => protocol.WriteMessage(message, output);

    public ReadOnlyMemory<byte> GetMessageBytes(HubMessage message) => protocol.GetMessageBytes(message);
}

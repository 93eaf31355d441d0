using System.Diagnostics;
using System.IO.Pipelines;
using Faceoff.Online.Protocol.Rooms;
using Faceoff.Online.Rooms;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Connections.Features;
using Microsoft.AspNetCore.Http.Connections;
using Microsoft.AspNetCore.Http.Features;
using Microsoft.AspNetCore.SignalR;

namespace Faceoff.Online.Hosting;

/// <summary>
/// Closes connections on which no complete message arrives any more. The hubs only do so after a client's first sign of life: one that gives none could stay
/// for ever, with all that it has sent of an endless message.
/// </summary>
internal static class SilentConnections
{
    private static readonly TimeSpan LongestSilence = TimeSpan.FromSeconds(15);

    /// <summary>How long a closing web socket waits for its client. If that is dead, the game's new connection has to wait, too.</summary>
    private static readonly TimeSpan TimeToSayGoodbye = TimeSpan.FromSeconds(0.5);

    /// <summary>Opens a hub to games. They all speak over web sockets.</summary>
    /// <param name="places">How many connections each address may have to the hub.</param>
    /// <param name="resumedBytes">The most bytes that are kept for a broken connection until it is resumed; 0 if that isn't possible.</param>
    public static void MapGameHub<THub>(this IEndpointRouteBuilder app, string path, Places places, int resumedBytes = 0)
        where THub : Hub =>
        app.MapConnections(
            path,
            new HttpConnectionDispatcherOptions
            {
                AllowStatefulReconnects = resumedBytes > 0,
                // If the buffer can't hold all resumed bytes, the framework writes twice at a time, and the connection breaks.
                TransportMaxBufferSize = RoomMessage.MaxBytes + resumedBytes,
                Transports = HttpTransportType.WebSockets,
                WebSockets = { CloseTimeout = TimeToSayGoodbye },
            },
            connections =>
            {
                var silence = connections.ApplicationServices.GetRequiredService<Silence>();
                var faults = connections.ApplicationServices.GetRequiredService<FaultLog>();
                connections.Use((connection, next) => TakePlace(connection, places, faults, next)).Use((connection, next) => Watch(connection, silence, next)).UseHub<THub>();
            });

    private static async Task TakePlace(ConnectionContext connection, Places places, FaultLog faults, Func<Task> next)
    {
        // Another thread still accepts the web socket, so only the features may be asked.
        var request = connection.GetHttpContext()!;
        // Refuses web pages, which name their origin as no game does. One that is open in the browsers of a school would take all places of those who play
        // there.
        if (request.Features.GetRequiredFeature<IHttpRequestFeature>().Headers.Origin.Count > 0)
        {
            connection.Abort();
            return;
        }

        using var place = places.Take(request.Address());
        if (place is not null)
        {
            await next();
            return;
        }

        faults.TellOfCrowd();
        connection.Abort();
    }

    private static Task Watch(ConnectionContext connection, Silence silence, Func<Task> next)
    {
        var ear = new Ear(connection.Transport.Input, silence);
        connection.Transport = new Line(ear, connection.Transport.Output);
        connection.Features.GetRequiredFeature<IConnectionHeartbeatFeature>().OnHeartbeat(
            _ =>
            {
                try
                {
                    if (ear.Silence > LongestSilence) connection.Abort();
                }
                catch (ObjectDisposedException)
                {
                    // The connection has just been closed. With an exception here, the framework would no longer check any other connection.
                }
            },
            connection);
        return next();
    }

    private sealed record Line(PipeReader Input, PipeWriter Output) : IDuplexPipe;

    /// <summary>The input of a connection. It notes when the last complete message was taken from it.</summary>
    private sealed class Ear(PipeReader reader, Silence silence) : PipeReader
    {
        private long lastHeard = Stopwatch.GetTimestamp();
        private SequencePosition lastConsumed;

        public TimeSpan Silence => Stopwatch.GetElapsedTime(Volatile.Read(ref lastHeard));

        public override ValueTask<ReadResult> ReadAsync(CancellationToken cancellationToken = default) => reader.ReadAsync(cancellationToken);

        public override bool TryRead(out ReadResult result) => reader.TryRead(out result);

        public override void AdvanceTo(SequencePosition consumed) => AdvanceTo(consumed, consumed);

        // The hub calls this after each read. Noting the time in the reads themselves would cost a task for every message.
        public override void AdvanceTo(SequencePosition consumed, SequencePosition examined)
        {
            // If the hub takes nothing of what it has read, it waits for the rest of a message.
            if (consumed.Equals(examined) || !consumed.Equals(lastConsumed))
            {
                Volatile.Write(ref lastHeard, Stopwatch.GetTimestamp());
                silence.Break();
            }

            lastConsumed = consumed;
            reader.AdvanceTo(consumed, examined);
        }

        public override void CancelPendingRead() => reader.CancelPendingRead();

        public override void Complete(Exception? exception = null) => reader.Complete(exception);
    }
}

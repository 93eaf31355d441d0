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
/// Ends connections from which nothing whole comes any more. The hubs do so themselves once a client has given its first sign of life; one that never
/// does would stay for ever, with all that it has sent of a message without an end.
/// </summary>
internal static class SilentConnections
{
    private static readonly TimeSpan LongestSilence = TimeSpan.FromSeconds(15);

    /// <summary>Whoever comes back over a new line waits until the old one is put away, which may have died without a word.</summary>
    private static readonly TimeSpan TimeToSayGoodbye = TimeSpan.FromSeconds(0.5);

    /// <summary>Opens a hub to games. They all speak over web sockets.</summary>
    /// <param name="places">How many lines each address may have to it.</param>
    /// <param name="resumedBytes">What a line that is broken for a while may find when it is back; none for one that can't come back.</param>
    public static void MapGameHub<THub>(this IEndpointRouteBuilder app, string path, Places places, int resumedBytes = 0)
        where THub : Hub =>
        app.MapConnections(
            path,
            new HttpConnectionDispatcherOptions
            {
                AllowStatefulReconnects = resumedBytes > 0,
                // If all of that doesn't fit in at once, the framework writes twice at a time, and loses the line.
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
        // From a web page, which names its origin as no game does: in the browsers of a school it would take all places from those who play there.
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
                    // It was broken, and is over now. The framework would look after no other connection any more.
                }
            },
            connection);
        return next();
    }

    private sealed record Line(PipeReader Input, PipeWriter Output) : IDuplexPipe;

    /// <summary>Passes on what comes in, and remembers when a message was taken.</summary>
    private sealed class Ear(PipeReader reader, Silence silence) : PipeReader
    {
        private long lastHeard = Stopwatch.GetTimestamp();
        private SequencePosition lastConsumed;

        public TimeSpan Silence => Stopwatch.GetElapsedTime(Volatile.Read(ref lastHeard));

        public override ValueTask<ReadResult> ReadAsync(CancellationToken cancellationToken = default) => reader.ReadAsync(cancellationToken);

        public override bool TryRead(out ReadResult result) => reader.TryRead(out result);

        public override void AdvanceTo(SequencePosition consumed) => AdvanceTo(consumed, consumed);

        // Follows each read. Waiting for the reads themselves would cost a task for every message.
        public override void AdvanceTo(SequencePosition consumed, SequencePosition examined)
        {
            // Who takes nothing, and leaves something, waits for the rest of a message.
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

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
/// Closes connections on which no complete message arrives any more. The framework only does so after a client's first message, and an endless first message
/// would fill the memory.
/// </summary>
internal static class SilentConnections
{
    private static readonly TimeSpan LongestSilence = TimeSpan.FromSeconds(15);

    /// <summary>How long a closing web socket waits for its client. Meanwhile, a game that reconnects has to wait, too.</summary>
    private static readonly TimeSpan TimeToSayGoodbye = TimeSpan.FromSeconds(0.5);

    /// <summary>Makes a hub available to games, which connect by web sockets.</summary>
    /// <param name="places">How many connections each address may have to the hub.</param>
    /// <param name="resumedBytes">The most bytes that are kept for a broken connection until the client resumes it; 0 if connections can't be resumed.</param>
    public static void MapGameHub<THub>(this IEndpointRouteBuilder app, string path, Places places, int resumedBytes = 0)
        where THub : Hub =>
        app.MapConnections(
            path,
            new HttpConnectionDispatcherOptions
            {
                AllowStatefulReconnects = resumedBytes > 0,
                // The buffer must hold all messages that a resumed connection repeats: otherwise, the connection breaks again.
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
        // Read only the request's Features: its other properties aren't thread-safe, and another thread is still accepting the web socket.
        var request = connection.GetHttpContext()!;
        // Refuse connections from web pages: only they send an origin. A page that is open all over a school could use up the connection limit of the school's
        // IP address.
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
                    // Ignore the exception of the closed connection: it would stop the checks of all others.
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

        // Notes the time of the last message here and not in ReadAsync, which would have to create a task for it each time.
        public override void AdvanceTo(SequencePosition consumed, SequencePosition examined)
        {
            // Note the time only when a complete message has arrived. An incomplete one is examined, but not consumed.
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

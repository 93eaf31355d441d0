/*
 * Wraps a real room service so that tests can play over a slow or lost line. Connect puts a Line
 * around the real connection, and only incoming mail is held back, while Send passes straight
 * through. Setting IsGone affects open lines at once, because they read it from their SlowRooms.
 */
using System.Diagnostics.CodeAnalysis;
using Faceoff.Online.Protocol.Rooms;

namespace Faceoff.GameCore.Tests.Road;

/// <summary>A room service whose messages take their time, by the clock of the game, or that cannot be reached.</summary>
internal sealed class SlowRooms(IRoomNetwork real, double delay) : IRoomNetwork
{
    public string Protocol => real.Protocol;

    public bool IsGone { get; set; }

    public bool EndsWithGame { get; set; }

    private static double Now => World.Current.Clock.RealTime;

    public IRoomConnection Connect(TimeSpan patience) => new Line(this, real.Connect(patience), delay);

    private sealed class Line(SlowRooms rooms, IRoomConnection real, double delay) : IRoomConnection
    {
        private readonly Queue<(double Due, byte[] Message)> mail = [];

        /// <summary>
        /// Mail still waiting keeps a finished line open, so the last messages can be read.
        /// </summary>
        public bool IsClosed => rooms.IsGone || (real.IsClosed && mail.Count == 0);

        public void Send(byte[] message) => real.Send(message);

        public bool TryReceive([NotNullWhen(true)] out byte[]? message)
        {
            while (real.TryReceive(out var arrived)) mail.Enqueue((Now + delay, arrived));
            message = null;
            // Only the front is checked: with one delay for all, messages keep their order.
            if (rooms.IsGone || !mail.TryPeek(out var next) || next.Due > Now) return false;
            message = mail.Dequeue().Message;
            return true;
        }

        public void Close() => real.Close();
    }
}

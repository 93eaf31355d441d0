/*
 * Lets a game talk to the rooms by direct calls instead of a network. Connect wraps a Line, whose
 * Open starts a visit at the entrance. Send passes messages into that visit, and Take brings the
 * answers back. Open must come before Send, which relies on the visit.
 */
using Faceoff.Online.Protocol.Rooms;

namespace Faceoff.Online.Rooms;

/// <summary>Connects a game with the rooms of the service that runs in the same process.</summary>
internal sealed class InnerRoomNetwork(RoomEntrance entrance) : IRoomNetwork
{
    public string Protocol => "Memory";

    public bool EndsWithGame => true;

    public IRoomConnection Connect(TimeSpan patience) => new RoomConnection(new Line(entrance), patience);

    private sealed class Line(RoomEntrance entrance) : IRoomLine
    {
        private RoomVisit? visit;

        public bool HasCompany => visit?.HasCompany == true;

        public Task Open(Action<byte[]> receive, Action hangUp, CancellationToken end)
        {
            visit = new RoomVisit(entrance, Guid.NewGuid().ToString("N"), Take, hangUp, isGuest: false);
            return Task.CompletedTask;

            Task Take(byte[] message)
            {
                receive(message);
                return Task.CompletedTask;
            }
        }

        /// <summary>
        /// Cancelling ends only the wait: the visit still works on the message.
        /// </summary>
        public Task Send(byte[] message, CancellationToken end) => visit!.Receive(message).WaitAsync(end);

        public async ValueTask DisposeAsync()
        {
            // A line that was never opened has no visit to end.
            if (visit is not null) await visit.End();
        }
    }
}

using System.Collections.Concurrent;

namespace Faceoff.Online.Rooms.Cluster;

/// <summary>Brings messages to connections on any machine. There, a connection's name begins with that of its machine.</summary>
internal sealed class ClusterPost(RoomPost own, PostOffices offices, ILocalSiloDetails here, ISiloStatusOracle machines, ILogger<ClusterPost> logger)
{
    private const char Separator = '/';

    private readonly ConcurrentDictionary<string, Route> routes = new();

    public string Machine { get; } = here.SiloAddress.ToParsableString();

    public Visitor Name(Visitor visitor) => visitor with { Connection = Machine + Separator + visitor.Connection };

    /// <summary>Doesn't wait. Messages for one connection arrive in the order of the calls.</summary>
    public void Send(string connection, byte[] message)
    {
        var parts = connection.Split(Separator);
        if (parts[0] == Machine) own.Send(parts[1], message);
        else routes.GetOrAdd(parts[0], machine => new Route(offices.On(SiloAddress.FromParsableString(machine)), logger)).Add(new Letter(parts[1], message));
    }

    /// <param name="name">Of a machine, or of a connection there.</param>
    public bool IsLost(string name)
    {
        var machine = name.Split(Separator)[0];
        if (machine == Machine || !machines.IsDeadSilo(SiloAddress.FromParsableString(machine))) return false;
        routes.TryRemove(machine, out _);
        return true;
    }

    /// <summary>One delivery to a machine is under way at a time; what comes meanwhile goes together with the next.</summary>
    private sealed class Route(IPostOffice office, ILogger logger)
    {
        private List<Letter> waiting = [];
        private bool isUnderway;

        public void Add(Letter letter)
        {
            lock (this)
            {
                waiting.Add(letter);
                if (isUnderway) return;
                isUnderway = true;
            }

            _ = Task.Run(Deliver);
        }

        private async Task Deliver()
        {
            while (true)
            {
                List<Letter> letters;
                lock (this)
                {
                    isUnderway = waiting.Count > 0;
                    if (!isUnderway) return;
                    (letters, waiting) = (waiting, []);
                }

                try
                {
                    await office.Deliver(letters);
                }
                catch (Exception exception)
                {
                    // The machine is lost, and its connections with it. The rooms hear of that by themselves.
                    logger.LogWarning("{Count} messages don't reach another machine: {Reason}", letters.Count, exception.Message);
                }
            }
        }
    }
}

using System.Collections.Concurrent;

namespace Faceoff.Online.Rooms.Cluster;

/// <summary>Sends messages to connections on any machine. In a cluster, a connection's name begins with that of its machine.</summary>
internal sealed class ClusterPost(RoomPost own, PostOffices offices, ILocalSiloDetails here, ISiloStatusOracle machines, ILogger<ClusterPost> logger)
{
    private const char Separator = '/';

    private static readonly TimeSpan Pause = TimeSpan.FromMilliseconds(100);

    private readonly ConcurrentDictionary<string, Route> routes = new();

    public string Machine { get; } = here.SiloAddress.ToParsableString();

    public Visitor Name(Visitor visitor) => visitor with { Connection = Machine + Separator + visitor.Connection };

    /// <summary>Sends a message without waiting. Messages for one connection arrive in the order of the calls.</summary>
    public void Send(string connection, byte[] message)
    {
        var parts = connection.Split(Separator);
        if (parts[0] == Machine) own.Send(parts[1], message);
        else routes.GetOrAdd(parts[0], machine => new Route((number, letters) => Deliver(machine, number, letters))).Add(new Letter(parts[1], message));
    }

    /// <param name="name">The name of a machine, or of a connection there.</param>
    public bool IsLost(string name)
    {
        var machine = name.Split(Separator)[0];
        if (machine == Machine || !machines.IsDeadSilo(SiloAddress.FromParsableString(machine))) return false;
        routes.TryRemove(machine, out _);
        return true;
    }

    /// <summary>Repeats a delivery until it has arrived, or the machine is lost, as games rely on receiving every message.</summary>
    private async Task Deliver(string machine, long number, List<Letter> letters)
    {
        var office = offices.On(SiloAddress.FromParsableString(machine));
        while (!IsLost(machine))
        {
            try
            {
                await office.Deliver(Machine, number, letters);
                return;
            }
            catch (Exception exception)
            {
                logger.LogWarning("{Count} messages have not reached another machine yet: {Reason}", letters.Count, exception.Message);
                await Task.Delay(Pause);
            }
        }
    }

    /// <summary>Sends messages to another machine. Those that come during a delivery are sent together in the next one.</summary>
    private sealed class Route(Func<long, List<Letter>, Task> deliver)
    {
        private List<Letter> waiting = [];
        private bool isUnderway;
        private long lastNumber;

        public void Add(Letter letter)
        {
            lock (this)
            {
                waiting.Add(letter);
                if (isUnderway) return;
                isUnderway = true;
            }

            _ = Task.Run(Run);
        }

        private async Task Run()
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

                await deliver(++lastNumber, letters);
            }
        }
    }
}

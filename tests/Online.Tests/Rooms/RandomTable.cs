using Faceoff.Online.Local;

namespace Faceoff.Online.Tests.Rooms;

/// <summary>Some players who do anything at any time, over ways of changing length. The seed decides it all.</summary>
internal sealed class RandomTable
{
    private readonly List<RandomGuest> guests = [];
    private readonly Dictionary<string, object> agreed = [];

    public RandomTable(int seed)
    {
        Random = new Random(seed);
        RoleIsTaken = seed % 4 == 0;
        PlaceKept = TimeSpan.FromSeconds(seed % 3 * 5);
        MaxDelay = Random.Next(1, 1500);
        for (var i = 0; i < 5; i++) guests.Add(new RandomGuest(this, $"player {i}"));
    }

    public Random Random { get; }

    public LocalRooms Rooms { get; } = new();

    public int MaxDelay { get; }

    public TimeSpan PlaceKept { get; }

    /// <summary>Players also make themselves master client.</summary>
    public bool RoleIsTaken { get; }

    /// <summary>The last value given to a room's property; no two are alike.</summary>
    public int Stages { get; set; }

    public void Play()
    {
        for (var step = 0; step < 400; step++)
        {
            Step(Random.Next(200));
            guests[Random.Next(guests.Count)].Act();
        }

        // Once all has arrived, and the places of those who stay away are gone, everybody in a room believes the same.
        for (var step = 0; step < 150; step++) Step(200);
        foreach (var room in guests.Where(guest => guest.Client.IsInRoom).GroupBy(guest => guest.Client.Room!.Name))
        {
            Assert.True(room.Select(guest => guest.Belief()).Distinct().Count() == 1, string.Join("\n", room.Select(guest => guest.Belief())));
            Assert.Equal(room.Count(), room.First().Client.Room!.PlayerCount);
        }
    }

    /// <summary>What two players see of the same moment is the same, whoever comes first.</summary>
    public void MustAgree(string moment, object seen)
    {
        if (!agreed.TryAdd(moment, seen)) Assert.Equal(agreed[moment], seen);
    }

    private void Step(int milliseconds)
    {
        Rooms.Clock.Advance(TimeSpan.FromMilliseconds(milliseconds));
        foreach (var guest in guests) guest.Client.Dispatch();
    }
}

using Faceoff.Online.Local;

namespace Faceoff.Online.Tests.Rooms;

/// <summary>Five players who do random things over networks with changing delays. The seed decides everything.</summary>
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

    /// <summary>Whether players also make themselves master client.</summary>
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

        // Let all messages arrive, and absent players' places expire. Then all players in a room must see the same state.
        for (var step = 0; step < 150; step++) Step(200);
        foreach (var room in guests.Where(guest => guest.Client.IsInRoom).GroupBy(guest => guest.Client.Room!.Name))
        {
            Assert.True(room.Select(guest => guest.Belief()).Distinct().Count() == 1, string.Join("\n", room.Select(guest => guest.Belief())));
            Assert.Equal(room.Count(), room.First().Client.Room!.PlayerCount);
        }
    }

    /// <summary>Fails if another player has seen something else at the same moment.</summary>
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

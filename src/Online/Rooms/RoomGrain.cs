/*
 * Runs one room as an Orleans grain, whose key holds the game version and the room's name. A
 * message, a lost connection or a timer tick first changes the room; Show then passes a changed
 * listing to that version's lobby.
 */
using Faceoff.Online.Protocol.Rooms;
using Faceoff.Online.Protocol.Rooms.Messages;
using Orleans.Placement;

namespace Faceoff.Online.Rooms;

/// <summary>Hosts one <see cref="Room"/> and keeps the lobby informed of it.</summary>
[Immovable]
internal sealed class RoomGrain(RoomPost post, RoomSettings settings, TimeProvider clock) : Grain, IRoomGrain
{
    private static readonly TimeSpan ExpiryCheck = TimeSpan.FromSeconds(1);

    private RoomAddress address;
    private Room room = null!;

    public override Task OnActivateAsync(CancellationToken cancellationToken)
    {
        address = RoomAddress.Parse(this.GetPrimaryKeyString());
        room = new Room(address.Name, post.Send, clock, settings.AnyoneMayLead);
        // Without KeepAlive, Orleans could collect a quiet grain, and the room, held only in
        // memory, would be lost.
        this.RegisterGrainTimer(ExpirePlaces, new GrainTimerCreationOptions(ExpiryCheck, ExpiryCheck) { KeepAlive = true });
        return Task.CompletedTask;
    }

    public async Task<bool> Tell(Visitor visitor, byte[] message)
    {
        var hasPlace = room.Receive(visitor, RoomMessage.FromBytes(message));
        await Show();
        return hasPlace;
    }

    public Task Lose(Visitor visitor)
    {
        room.Lose(visitor);
        return Show();
    }

    private Task ExpirePlaces()
    {
        room.ExpirePlaces();
        return Show();
    }

    private async Task Show()
    {
        if (room.TakeNews(out var listing))
            await GrainFactory.GetGrain<ILobbyGrain>(address.GameVersion).Show(address.Name, listing is null ? null : new RoomList([listing]).ToBytes());

        // An emptied room refuses CreateRoom, as its actor numbers have begun: only a new
        // activation can open the name again.
        if (!room.IsOpen) DeactivateOnIdle();
    }
}

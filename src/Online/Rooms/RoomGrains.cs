/*
 * Forwards calls to the grains that hold the state: a room's grain by its full address, a lobby's
 * by the game version alone.
 */
namespace Faceoff.Online.Rooms;

/// <summary>The rooms of the running service.</summary>
internal sealed class RoomGrains(IGrainFactory grains) : IRoomHosts
{
    public Task<bool> Tell(RoomAddress room, Visitor visitor, byte[] message) => Grain(room).Tell(visitor, message);

    public Task Lose(RoomAddress room, Visitor visitor) => Grain(room).Lose(visitor);

    public Task LeaveOthers(RoomAddress room, Visitor visitor) => Task.CompletedTask;

    public Task EnterLobby(string gameVersion, Visitor visitor) => grains.GetGrain<ILobbyGrain>(gameVersion).Enter(visitor.Connection);

    public Task LeaveLobby(string gameVersion, Visitor visitor) => grains.GetGrain<ILobbyGrain>(gameVersion).Leave(visitor.Connection);

    /// <summary>
    /// Version "1.2" and name "a" give the key "1.2/a". RoomGrain splits it at the last slash, so
    /// the name must contain none.
    /// </summary>
    private IRoomGrain Grain(RoomAddress room) => grains.GetGrain<IRoomGrain>(room.ToString());
}

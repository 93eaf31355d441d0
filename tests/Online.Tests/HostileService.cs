using Faceoff.Online.Protocol.Accounts;
using Faceoff.Online.Protocol.Rooms;
using Faceoff.Online.Protocol.Rooms.Messages;

namespace Faceoff.Online.Tests;

/// <summary>Gives each request the same answer, and talks about rooms until the game hangs up.</summary>
internal sealed class HostileService : IAccountNetwork, IAccountLine, IRoomNetwork, IRoomLine
{
    private const int MostBytes = 50 * 1024 * 1024;

    private readonly TaskCompletionSource<bool> isLeft = new();

    public string Answer { get; set; } = "{}";

    /// <summary>Says something to the game that it hasn't asked for.</summary>
    public Action<string>? Push { get; private set; }

    /// <summary>False if the game has listened to the end.</summary>
    public Task<bool> IsLeft => isLeft.Task;

    public CancellationToken Lost => CancellationToken.None;

    public string Protocol => "";

    public Task<IAccountLine> Connect(Action<string> push, CancellationToken patience)
    {
        Push = push;
        return Task.FromResult<IAccountLine>(this);
    }

    public Task<bool> Resume(string token, CancellationToken patience) => Task.FromResult(true);

    public Task<string> Send(string request, CancellationToken patience) => Task.FromResult(Answer);

    public IRoomConnection Connect(TimeSpan patience) => new RoomConnection(this, patience);

    public Task Open(Action<byte[]> receive, Action hangUp, CancellationToken end)
    {
        var list = new RoomList([]).ToBytes();
        for (var said = 0; said < MostBytes && !end.IsCancellationRequested; said += 100) receive(list);
        isLeft.SetResult(end.IsCancellationRequested);
        return Task.CompletedTask;
    }

    public Task Send(byte[] message, CancellationToken end) => Task.CompletedTask;

    public ValueTask DisposeAsync() => ValueTask.CompletedTask;
}

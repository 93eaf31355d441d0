using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.Online.Tests;

/// <summary>Gives each request the same answer.</summary>
internal sealed class HostileService : IAccountNetwork, IAccountLine
{
    public string Answer { get; set; } = "{}";

    public CancellationToken Lost => CancellationToken.None;

    public Task<IAccountLine> Connect(Action<string> push, CancellationToken patience) => Task.FromResult<IAccountLine>(this);

    public Task<bool> Resume(string token, CancellationToken patience) => Task.FromResult(true);

    public Task<string> Send(string request, CancellationToken patience) => Task.FromResult(Answer);

    public ValueTask DisposeAsync() => ValueTask.CompletedTask;
}

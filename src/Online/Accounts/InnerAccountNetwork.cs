using Faceoff.Online.Hosting;
using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.Online.Accounts;

/// <summary>Connects a game with the accounts of the service that runs in the same process.</summary>
internal sealed class InnerAccountNetwork(AccountDesk desk, MessageDelivery delivery, FaultLog faults) : IAccountNetwork
{
    public Task<IAccountLine> Connect(Action<string> push, CancellationToken patience) => Task.FromResult<IAccountLine>(new Line(desk, delivery, faults, push));

    private sealed class Line : IAccountLine
    {
        private readonly CancellationTokenSource lost = new();

        // Lets one request be handled at a time: the last one may still be running after the game has given up waiting.
        private readonly SemaphoreSlim turn = new(1);
        private readonly AccountSession session;

        public Line(AccountDesk desk, MessageDelivery delivery, FaultLog faults, Action<string> push) => session = new(desk, delivery, faults, address: "", message =>
        {
            push(message);
            return Task.CompletedTask;
        });

        public CancellationToken Lost => lost.Token;

        public Task<bool> Resume(string token, CancellationToken patience) => InTurn(() => session.Resume(token)).WaitAsync(patience);

        public Task<string> Send(string request, CancellationToken patience) => InTurn(() => Answer(request)).WaitAsync(patience);

        public ValueTask DisposeAsync()
        {
            session.End();
            return ValueTask.CompletedTask;
        }

        private async Task<string> Answer(string request)
        {
            if (await session.Answer(request) is { } reply) return reply;
            await lost.CancelAsync();
            throw new IOException("The session has ended.");
        }

        private async Task<T> InTurn<T>(Func<Task<T>> call)
        {
            await turn.WaitAsync();
            try
            {
                return await call();
            }
            catch (Exception exception) when (exception is not IOException)
            {
                // Report any fault as if the answer had got lost: then the game asks again.
                throw new IOException(exception.Message, exception);
            }
            finally
            {
                turn.Release();
            }
        }
    }
}

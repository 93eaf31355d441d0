/*
 * Holds the storage busy with an open transaction while one address signs in with a new device
 * each time, until 25,000 sign-ins have been refused. The waiting ones and one more from the same
 * address must then succeed.
 */
using Faceoff.Online.Accounts;
using Faceoff.Online.Hosting;
using Faceoff.Online.Protocol.Accounts;
using Faceoff.Online.Storage;
using Microsoft.Extensions.DependencyInjection;

namespace Faceoff.Online.Tests.Accounts;

public sealed class AccountDeskTests
{
    /// <summary>A whole school signs in while the storage is slow, and those who are refused ask again and again.</summary>
    [Fact]
    public async Task Who_finds_no_place_does_not_use_up_the_pace_of_the_address()
    {
        using var accounts = new TestAccounts(static parts => parts.AddLogging().AddSingleton<FaultLog>());
        var desk = accounts.Get<AccountDesk>();
        var waiting = new List<Task>();
        using (accounts.Get<Database>().Begin("test"))
        {
            // Only refusals advance the count, so the loop ends only if the desk limits how many
            // may wait.
            for (var refused = 0; refused < 25_000;)
            {
                // A refusal shows as a task that has already failed on return.
                if (SignIn() is { IsFaulted: false } asking) waiting.Add(asking);
                else refused++;
            }
        }

        Assert.InRange(waiting.Count, 150, 1000);
        await Task.WhenAll(waiting);
        await SignIn();

        Task SignIn() => desk.SignIn(new DeviceAuthentication { DeviceId = Guid.NewGuid().ToString() }, signedIn: null, "192.0.2.1", length: 100);
    }
}

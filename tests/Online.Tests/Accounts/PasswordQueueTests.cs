/*
 * Fills a PasswordQueue with checks that block on one event, and looks at who is refused and who
 * waits. Ask turns a Busy refusal into a plain result, so a completed task means a refusal for as
 * long as the event is unset.
 */
using Faceoff.Online.Accounts;
using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.Online.Tests.Accounts;

public sealed class PasswordQueueTests
{
    [Fact]
    public async Task Whoever_comes_in_crowds_takes_no_place_from_others()
    {
        using var queue = new PasswordQueue();
        using var checking = new ManualResetEventSlim();
        var crowd = Enumerable.Range(0, 50).Select(_ => Ask("203.0.113.1")).ToList();
        var player = Ask("198.51.100.1");
        // Of 50 requests from one address, 4 keep a place and 46 are refused at once.
        Assert.Equal(46, crowd.Count(asking => asking.IsCompleted));
        Assert.False(player.IsCompleted);

        // Even 200 requests from 50 addresses must not keep the late player out.
        var others = Enumerable.Range(0, 200).Select(number => Ask($"192.0.2.{number / 4}")).ToList();
        var late = Ask("198.51.100.2");
        Assert.DoesNotContain(others.Append(late), static asking => asking.IsCompleted);
        // The event stays set, so every waiting check finishes and the crowd's address is free to
        // ask again.
        checking.Set();
        Assert.Equal("checked", await late);
        Assert.Equal("checked", await player);
        await Task.WhenAll(crowd);
        Assert.Equal("checked", await Ask("203.0.113.1"));

        async Task<string> Ask(string address)
        {
            try
            {
                return await queue.Run(address, () =>
                {
                    checking.Wait();
                    return "checked";
                });
            }
            catch (RefusedException refusal) when (refusal.Code == AccountErrors.Busy)
            {
                return refusal.Code;
            }
        }
    }
}

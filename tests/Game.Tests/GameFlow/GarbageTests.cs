namespace Faceoff.GameCore.Tests.GameFlow;

/// <summary>A table that waits for the player shows nothing new, and so leaves nothing for the garbage collector.</summary>
public sealed class GarbageTests : HandRun
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_waiting_table_leaves_no_garbage(bool isCash)
    {
        LocalMove = null;
        Open(isCash ? CashTable : SitAndGoTable, 2000, 2000, 2000);
        PlayUntil(() => Game.pokerActionsPanel.pokerActionsScreen.IsShowing);
        Play(120);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Play(120);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}

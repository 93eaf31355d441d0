/*
 * Checks the stores on the machine's disk: goods, offline results, chip changes not yet told to
 * the service, and downloaded files. Most tests fill a store, start the game again or break off a
 * request, and then compare what comes back or what the service has credited.
 * PlayerData.cachedGoods is fetched again after each restart.
 */
namespace Faceoff.GameCore.Tests.Backend;

/// <summary>What the game stores on this machine until it reaches the service again.</summary>
public class CacheTests : AccountRun
{
    [Fact]
    public void Goods_come_back_in_their_order_each_kind_by_itself()
    {
        StartGame();
        var cache = PlayerData.cachedGoods;
        // Slashes separate the stored entries. Store so many that some contain a slash themselves when encrypted.
        var sacks = Enumerable.Range(0, 40).Select(static number => $"rare sack {number}").ToList();
        foreach (var sack in sacks) cache.AddToCahche(CachedGoods.sacksKey, sack);
        cache.AddToCahche(CachedGoods.cardPacksKey, "epic");
        // A key that is neither of the two read back below. Its entry must not turn up among
        // theirs.
        cache.AddToCahche("elsewhere", "nothing");
        cache.Save();
        cache.SaveOfflinePlayerData(120, 3, 7);

        StartGame();
        cache = PlayerData.cachedGoods;
        Assert.Equal(sacks, cache.GetFromCache(CachedGoods.sacksKey));
        Assert.Equal(["epic"], cache.GetFromCache(CachedGoods.cardPacksKey));
        Assert.Equal((120, 3, 7), cache.CheckForOfflinePlayerData());
        Assert.Single(TakeLines(LogLevel.Error));
    }

    [Fact]
    public void Chips_that_were_won_out_of_reach_are_credited_once_however_often_they_are_told()
    {
        StartGame();
        PlayUntil(() => IsLoaded);
        var cache = PlayerData.cachedGoods;
        // The changes add up to 700 - 200 = 500 before they are told.
        cache.SaveOfflineModifyChips(700);
        cache.SaveOfflineModifyChips(-200);
        // The service credits the chips, but the game is killed before the answer arrives.
        Line.OnCarriedOut = () => Line.IsDead = true;
        cache.CheckForOfflineChipsTransactions();
        PlayFor(1);

        StartGame();
        PlayUntil(() => IsLoaded);
        cache = PlayerData.cachedGoods;
        // The 50 must not be mixed into the 500 that were already sent. The first check repeats
        // the old amount, which the service doesn't credit twice, so it stays at 10500. Only the
        // next check tells the 50 and makes 10550.
        cache.SaveOfflineModifyChips(50);
        cache.CheckForOfflineChipsTransactions();
        PlayUntil(() => Line.IsIdle);
        Assert.Equal(10500, ChipsAtServer());
        cache.CheckForOfflineChipsTransactions();
        PlayUntil(() => Line.IsIdle);
        cache.CheckForOfflineChipsTransactions();
        Assert.Equal(10550, ChipsAtServer());
    }

    [Fact]
    public void What_the_service_has_refused_can_be_told_again()
    {
        StartGame();
        PlayUntil(() => IsLoaded);
        var cache = PlayerData.cachedGoods;
        // More than the service accepts, so it refuses the change and credits nothing.
        cache.SaveOfflineModifyChips(int.MaxValue);
        cache.CheckForOfflineChipsTransactions();
        PlayUntil(() => Line.IsIdle);
        Assert.Single(TakeLines(LogLevel.Error));
        // A refused amount stays in the store and is added to later ones: int.MaxValue + (500 -
        // int.MaxValue) = 500. This sum is accepted and gives 10500.
        cache.SaveOfflineModifyChips(500 - int.MaxValue);
        cache.CheckForOfflineChipsTransactions();
        PlayUntil(() => Line.IsIdle);
        Assert.Equal(10500, ChipsAtServer());
    }

    [Fact]
    public void A_download_is_written_in_slices_and_is_there_when_it_is_whole()
    {
        StartGame();
        var bytes = new byte[25000];
        // The fixed seed gives the same bytes in each run.
        new Random(1).NextBytes(bytes);
        var folder = Path.Combine(Machine.Folder, "cache");
        Assert.InRange(FreeDiskSpaceFetcher.Instance.cachedFreeDiskSpace, 1, long.MaxValue - 1);
        FreeDiskSpaceFetcher.Instance.RetrieveFreeDiskSpace(static free => Assert.Equal(FreeDiskSpaceFetcher.Instance.cachedFreeDiskSpace, free));
        Assert.False(FreeDiskSpaceFetcher.Instance.HasEnoughDiskSpaceFor(long.MaxValue));
        // Stays null until the callback runs, which tells "not finished" from "failed".
        bool? isKept = null;
        CacheUtils.CacheToDisk(CoroutineRunner.Instance, bytes, folder, "table.art", done => isKept = done);
        // After one step the write is still going on. Loading has to return null and not the part
        // written so far.
        World.Current.Step(0.1);
        Assert.Null(isKept);
        Assert.Null(CacheUtils.LoadFromCache(folder, "table.art"));
        World.Current.Step(0.1);
        World.Current.Step(0.1);
        Assert.True(isKept);
        Assert.Equal(bytes, CacheUtils.LoadFromCache(folder, "table.art"));
    }
}

/*
 * Spawns and returns instances of one small template and checks which instance comes next, where
 * it hangs in the scene and what is logged. Spawn places an instance under the table object and
 * Despawn gives it back, at once or after a delay that Play lets pass in frames. Since instances
 * are numbered as they are made, their names tell which one was handed out.
 */
namespace Faceoff.GameCore.Tests.Foundation;

public class PoolTests : GameRun
{
    /// <summary>
    /// The name given here leads to the names checked below: the pool is ChipPool and its instances
    /// are Chip_0, Chip_1 and so on.
    /// </summary>
    private static readonly Template Chip = new("Chip", static chip => chip.Add<PoolObject>());
    private readonly SceneObject table;

    public PoolTests() => table = new SceneObject("table");

    [Fact]
    public void Pools_fill_once_and_grow_when_empty()
    {
        var pool = Pool.Get(Chip, 3);
        Assert.Same(pool, Pool.Get(Chip, 10));
        // The query is lazy: the four spawns happen while the next line compares the names, and so
        // before the warning is read. The second Get left the size at 3, so Chip_3 has to be made
        // on demand.
        var names = Enumerable.Range(0, 4).Select(_ => pool.Spawn(table).Object.Name);
        Assert.Equal(["Chip_0", "Chip_1", "Chip_2", "Chip_3"], names);
        Assert.Equal(
            ["No available objects to spawn from ChipPool. Consider increasing the initial amount of pool items. Currently set to 3"],
            TakeLines(LogLevel.Warning));
        Assert.Equal(4, table.Children.Count);

        pool.Clear();
        Assert.Empty(table.Children);
        Assert.Equal("Chip_0", pool.Spawn(table).Object.Name);
    }

    [Fact]
    public void The_one_idle_longest_is_next_and_a_second_return_changes_nothing()
    {
        var pool = Pool.Get(Chip, 2);
        // Starts as true, so that the check fails if the callback is not called. The callback must
        // run while the instance is still inactive.
        var wasActive = true;
        var a = pool.Spawn(table, chip => wasActive = chip.Object.IsActiveInHierarchy);
        Assert.False(wasActive);
        var b = pool.Spawn(table);
        b.Despawn();
        a.Despawn();
        // The second return only logs a warning. If it queued the instance again, one object could
        // be handed out twice.
        a.Despawn();
        Assert.Equal(["Trying to despawn an already despawned object Chip_0"], TakeLines(LogLevel.Warning));
        Assert.Same(b, pool.Spawn(table));
        Assert.Same(a, pool.Spawn(table));
    }

    [Fact]
    public void A_late_return_does_not_take_away_the_next_use()
    {
        var pool = Pool.Get(Chip);
        var chip = pool.Spawn(table);
        chip.Despawn(0.5f);
        Play(1, 0.2);
        chip.Despawn();
        // Brings the same chip back 0.2 seconds into the first delay of 0.5. The two seconds
        // played next would run that delay out, so the return by hand must have cancelled it.
        pool.Spawn(table);
        Play(10, 0.2);
        Assert.True(chip.isSpawned);
        chip.Despawn(0.5f);
        Play(10, 0.2);
        Assert.False(chip.isSpawned);
    }

    /// <summary>An object that would soon return to its pool must return at once if its parent is hidden.</summary>
    [Fact]
    public void What_is_shown_for_a_while_goes_with_its_place()
    {
        var chip = Pool.Get(Chip).Spawn(table);
        chip.Despawn(0.5f);
        table.IsActive = false;
        Play(1, 0.2);
        table.IsActive = true;
        Assert.Equal((false, 0), (chip.isSpawned, table.Children.Count));
    }

    [Fact]
    public void A_destroyed_instance_is_reported_and_missed_by_nobody()
    {
        var pool = Pool.Get(Chip, 3);
        var idle = World.Find("Pools")!.Child("ChipPool/Chip_0")!;
        idle.Destroy();
        var busy = pool.Spawn(table);
        busy.Object.Destroy();
        Assert.Equal(2, TakeLines(LogLevel.Error).Length);
        // Chip_0 was destroyed while idle and Chip_1 while in use. The pool passes over both
        // without logging another error.
        Assert.Equal("Chip_2", pool.Spawn(table).Object.Name);
        Assert.Empty(TakeLines(LogLevel.Error));
    }

    [Fact]
    public void A_clone_stands_where_the_first_one_does()
    {
        var pool = Pool.Get(Chip, 2);
        var chip = pool.Spawn(table);
        chip.Object.LocalPosition = new(1f, 2f, 3f);
        chip.keepInCurrentHierarchy = true;
        var clone = chip.GetClone();
        Assert.True(clone.isClone);
        Assert.Equal(new(1f, 2f, 3f), clone.Object.Position);
        chip.Despawn();
        clone.Despawn();
        // Both were returned, but keepInCurrentHierarchy leaves the first chip under the table,
        // while the clone leaves it.
        Assert.Equal([chip.Object], table.Children);
    }
}

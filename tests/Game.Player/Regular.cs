using System.Collections;
using System.Diagnostics;
using Faceoff.Engine.Input;
using Faceoff.Engine.Ui;

namespace Faceoff.Game.Player;

/// <summary>Plays for hours: a quarter of an hour at a table, half a minute of random taps in the menus, and then the next table.</summary>
public sealed class Regular
{
    /// <summary>
    /// The beginning of a log line, which is written once a minute. After it come numbers: minutes played, megabytes in use, components, milliseconds per
    /// step, tables and hands.
    /// </summary>
    public const string Report = "Still playing:";

    private const float TimeAtTable = 15 * 60;
    private const float TimeBetweenTaps = 1f;
    private const int TapsBetweenTables = 30;

    /// <summary>Seconds without taps while the player waits for a seat: a tap on the leave button would end the wait.</summary>
    private const float TimeToSitDown = 6f;

    private readonly World world;
    private readonly Stopwatch working = new();
    private int tables, hands, steps;

    private Regular(World world)
    {
        this.world = world;
        _ = new RandomPlayer { PlaysCards = true };
        NotificationCenter.AddListener(_ => hands++, NotificationType.MatchStart);
        world.At(FramePhase.Input, working.Start);
        world.At(FramePhase.Gui, () =>
        {
            working.Stop();
            steps++;
        });
    }

    /// <summary>Whether the player is at a table, and not leaving it.</summary>
    public static bool IsPlaying { get; private set; }

    /// <summary>Whether the player is at a real table, and not at a tutorial's, which a random tap may also have opened.</summary>
    private static bool IsAtTable => !MenuManager.IsInMainMenu && !FTUEManager.IsInTutorial && GameController.InstanceIfAny?.pokerTable is not null;

    /// <summary>Begins at the table that the command line names.</summary>
    public static void Begin(World world)
    {
        var player = new Regular(world);
        CoroutineRunner.RunCoroutine(player.Play());
        CoroutineRunner.RunCoroutine(player.Tell());
    }

    private IEnumerator Play()
    {
        yield return Wait.Until(static () => IsAtTable);
        while (true)
        {
            (tables, IsPlaying) = (tables + 1, true);
            for (var end = world.Clock.Time + TimeAtTable; IsAtTable && world.Clock.Time < end;)
            {
                RandomPlayer.BuyBack();
                yield return Wait.Seconds(1f);
            }

            IsPlaying = false;
            GameController.Instance.LeaveTable();
            yield return Wait.Until(static () => MenuManager.IsInMainMenu);
            for (var taps = 1; !IsAtTable; taps++)
            {
                yield return Wait.Seconds(TimeBetweenTaps);
                TapAnything();
                if (taps % TapsBetweenTables != 0) continue;
                SitDown();
                yield return Wait.Seconds(TimeToSitDown);
            }
        }
    }

    private IEnumerator Tell()
    {
        while (true)
        {
            yield return Wait.Seconds(60f);
            var memory = GC.GetGCMemoryInfo(GCKind.Any);
            var alive = (memory.HeapSizeBytes - memory.FragmentedBytes) >> 20;
            var parts = world.FindAll<Component>(includeInactive: true).Count;
            Log.Info(string.Create(
                GameCulture.Numbers,
                $"{Report} {world.Clock.RealTime / 60:0} {alive} {parts} {working.Elapsed.TotalMilliseconds / steps:0.00} {tables} {hands}"));
            working.Reset();
            steps = 0;
        }
    }

    private void TapAnything()
    {
        var free = world.FindAll<UiButton>().FindAll(IsFree);
        if (free.Count > 0) free[world.Random.Next(free.Count)].OnClick();
    }

    /// <summary>
    /// Whether a random tap may hit the button. Covered buttons don't count, nor three that would get the player stuck: log-out, the deck, and the developers'
    /// pause.
    /// </summary>
    private bool IsFree(UiButton button)
    {
        if (!button.Enabled || button.Object.Get<BoxCollider>() is not { } collider) return false;
        if (Says(button, "settings.logout") || button.Object.Name == "collection" || button.Object.Get<PauseButton>() is not null) return false;
        var place = world.Stage.CameraOf(button.Object.Layer).WorldToScreen(button.Object.ToWorldPoint(collider.Center));
        return world.Router.ObjectAt(new(place.X, place.Y)) == button.Object;
    }

    private static bool Says(UiButton button, string key) => button.Object.Children.Any(child => child.Get<UiLabel>()?.Key == key);

    private void SitDown()
    {
        if (Dialog.CurrentDialog is { } dialog) dialog.ClosedByPlayerMsg();
        if (FTUEManager.IsInTutorial) GameController.Instance.LeaveTable();
        if (!MenuManager.IsInMainMenu) return;
        var choice = Array.FindAll(TableData.GetAllTableData(), static table => table.IsUnlocked && table.type == TableType.CashGame);
        var table = choice[world.Random.Next(choice.Length)];
        GameController.Instance.localPlayerInitialStack = table.MinBuyIn;
        MenuManager.Instance.OnLaunchTable(table);
    }
}

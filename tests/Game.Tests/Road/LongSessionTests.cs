/*
 * Plays at two tables in turn and checks with LiveObjects that nothing destroyed is still
 * reachable from the game's static fields. The check runs once at the table and once back in the
 * menu, where the tables played so far must be unreachable, too. IsGone picks out the destroyed
 * objects, and the chains from WayTo appear in the failure message.
 */
namespace Faceoff.GameCore.Tests.Road;

/// <summary>Tables that the player has left must not stay in memory.</summary>
public class LongSessionTests(House house) : LocalRoadRun(house)
{
    [Fact]
    public void From_table_to_table_the_game_holds_on_to_nothing_that_is_gone()
    {
        Start(0);
        EnterMenu("Jo");
        // This list doesn't keep a table in the snapshot, as no static field of the game leads to
        // it.
        var played = new List<Table>();
        for (var table = 1; table <= 2; table++)
        {
            GoToTable("Min");
            played.Add(GameController.Instance.Table);
            GameController.Instance.LocalPlayer.DecrementHandsLeftToWinToRechargeAbility(100);
            PlayHands(2);
            Assert.Empty(WaysToWhatIsGone(new()));
            GameController.Instance.LeaveTable();
            Until(static () => MenuManager.IsInMainMenu, "The way back");
            // Boxes may cover the menu after the return, so they are confirmed until Play can be
            // tapped.
            for (Wait(3); !CanTap("Play"); Wait(0.5)) TapIfThere("button.ok");
            Wait(5);
            Assert.All(SimpleSoundManager.Instance.GetCurrentPlaying(), static sound => Assert.Equal(SimpleSoundManager.SoundType.Music, sound.soundType));
            var live = new LiveObjects();
            // Guards the checks below: a walk that found nothing would satisfy them, too.
            Assert.Contains(MenuManager.Instance, live.All);
            Assert.Empty(WaysToWhatIsGone(live));
            Assert.Empty(live.All.OfType<Table>().Where(played.Contains).Select(live.WayTo));
        }
    }

    private static IEnumerable<string> WaysToWhatIsGone(LiveObjects live) => live.All.Where(IsGone).Select(live.WayTo);

    /// <summary>Returns whether an object of this test's game was destroyed. Objects of other tests in this process don't count.</summary>
    private static bool IsGone(object thing) => thing switch
    {
        SceneObject { IsAlive: false } some => some.World == World.Current,
        Component { IsAlive: false } some => some.World == World.Current,
        _ => false,
    };

    private void PlayHands(int count)
    {
        var game = GameController.Instance;
        // With 5 matches counted at the start and a count of 2, this ends at 7. Each pass acts at
        // most once and then advances one frame.
        for (var end = game.NumMatches + count; game.NumMatches < end; Step())
        {
            if (game.IsLocalPlayerPlaying) game.LocalPlayer.CallOrCheck();
            else if (game.cashGameBustedBuyInDialog.IsOffering) TapIfThere("button.ok");
        }
    }
}

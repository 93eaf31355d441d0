/*
 * Opens a cash table of three, stops its routines and sets the game clock to four times its speed,
 * then checks that texts, the turn clock, the fade on leaving and the music don't run faster with
 * it. The constructor does this before each test. The text test measures with the real time of the
 * world's clock, which the factor must not change.
 */
using Faceoff.GameCore.Tests.Sound;

namespace Faceoff.GameCore.Tests.GameFlow;

/// <summary>When the game speeds up the bots, texts, music and the turn clock keep their normal speed.</summary>
public sealed class HurryTests : HandRun
{
    public HurryTests()
    {
        Open(CashTable, 1000, 1000, 1000);
        Game.StopRoutines();
        Game.Object.Require<HurryingBots>().Enabled = false;
        Game.Clock.TimeScale = 4f;
    }

    /// <summary>
    /// Each row has a name, the real seconds the text must stand, and a function that shows it and
    /// returns a check for whether it is still there. The function runs only in the test, since the
    /// table doesn't exist yet when the rows are built.
    /// </summary>
    public static TheoryData<string, double, Func<World, Func<bool>>> Words => new()
    {
        { "a note", 3, static _ => Shown(Interface.Get<NotificationBanner>(), static () => NotificationBanner.Say("Time's up!")) },
        { "a long note", 5, static _ => Shown(Interface.Get<NotificationBanner>(), static () => NotificationBanner.Say(new string('.', 90))) },
        { "the sign of a round", 1.5, static _ => Shown(GameController.Instance.roundBanner, static () => GameController.Instance.ShowBanner("The flop", null)) },
        { "an instruction", 3, static _ => Shown(GameController.Instance.instructionBanner, static () =>
        {
            // The hide request follows at once, yet the row still expects three seconds.
            NotificationCenter.Post(NotificationType.ShowInstruction, "Whom?");
            NotificationCenter.Post(NotificationType.HideInstruction, data: true);
        }) },
        { "what somebody has got", 2.5, static world =>
        {
            ChipManager.Instance.ShowAtSeat(GameController.Instance.avatars[1], "From you", "$500", TitledChip.Chips);
            return () => world.Find<TitledChip>() is not null;
        } },
        { "what a hero says", 3.2, static _ =>
        {
            var speech = GameController.Instance.avatars[1].speech;
            speech.ShowSpeechBubble("Howdy!");
            return () => speech.IsShowing;
        } },
    };

    [Theory, MemberData(nameof(Words))]
    public void Words_stand_until_they_are_read(string what, double seconds, Func<World, Func<bool>> show)
    {
        var isThere = show(World);
        Play(2);
        Assert.True(isThere(), what);
        // A text timed by the fast clock would fail here: 3 seconds would pass in 0.75.
        var start = World.Clock.RealTime;
        while (isThere()) Play(1);
        Assert.Equal(seconds, World.Clock.RealTime - start, 0.3);
    }

    [Fact]
    public void A_turn_has_as_many_seconds_as_ever()
    {
        Game.avatars[1].StartTimer(10, static _ => { });
        // Four frames of one second leave 6 of the 10 seconds; at fourfold speed the turn would be
        // over.
        Play(4, 1);
        Assert.Equal(6f, Game.avatars[1].turnClock.TurnTimeLeft, tolerance: 0.1f);
    }

    /// <summary>Nobody sees the menu before the table is out of sight.</summary>
    [Fact]
    public void The_table_goes_when_the_screen_is_dark()
    {
        Play(2);
        Game.LeaveTable();
        while (Game.pokerTable is not null) Play(1);
        // The loop ends on the first frame without a table, so the blocker must be fully opaque by
        // then.
        Assert.Equal(1f, Game.ScreenBlocker_UISprite.Alpha);
    }

    [Fact]
    public void A_tune_is_heard_to_its_end()
    {
        var ear = new Ear();
        World.Audio.Output = ear;
        World.Resources.Template("Managers/SoundManager")!.Clone();
        SoundRegistry.RegisterSounds(SimpleSoundManager.Instance);
        new BackgroundMusic().StartAtTable("SaloonArea");
        var tune = ear.Voices[0];
        // The cast drops the fraction: a clip of 90.5 seconds plays for 89 here, and the three
        // seconds below pass its end.
        Play((int)tune.Clip.Length - 1, 1);
        Assert.True(tune.Volume > 0f);
        Play(3, 1);
        Assert.Equal(0f, tune.Volume);
    }

    private static Func<bool> Shown(Component sign, Action show)
    {
        show();
        return () => sign.Object.Require<ScreenBase>().IsUp;
    }
}

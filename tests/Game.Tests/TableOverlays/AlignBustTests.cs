/*
 * Plays a bust through time and checks its looks, facial animations, blinks, breathing and idle
 * behaviour. Each test seats one or two heroes with Seat, lets frames pass with Play or PlayFor,
 * and then reads joints, flags of AlignBust or the log. Head and Eyes read angles from the joints,
 * and Turned makes differences between such angles comparable. A disabled BustAnimator counts as
 * the sign of a blink, and a log line that begins with "Playing animation" as the sign of a face.
 */
using System.Numerics;

namespace Faceoff.GameCore.Tests.TableOverlays;

public sealed class AlignBustTests : BustTest
{
    [Fact]
    public void Heroes_come_from_their_own_templates_and_nobody_gives_the_dealer()
    {
        Assert.Equal("Gunslinger", Seat(Hero.Gunslinger).Object.Name);
        Assert.Equal("soldier", Seat(Hero.UnionSoldier).characterName);
        Assert.False(Seat(Hero.Granny).isMale);
        // UNKNOWN and MAX must still give a bust, that of the dealer. Other tests rely on this
        // when they seat Hero.MAX to get the dealer.
        Assert.Equal("Dealer", Seat(Hero.UNKNOWN).Object.Name);
        Assert.Equal("Dealer", Seat(Hero.MAX).Object.Name);
    }

    [Fact]
    public void A_hero_whose_seat_is_not_there_yet_can_be_told_things()
    {
        // The seat is inactive while the bust is created and receives its orders, and becomes
        // active only afterwards. The state set before must survive this, but the face asked for
        // must not leave isPlayingAnimation set for good.
        var seat = new SceneObject("Seat", Root.Object, active: false);
        var bust = BustFactory.Create((byte)Hero.Django, seat);
        bust.Object.LocalPosition = AlignBust.localRingPosition;
        bust.IsOutOfPlay = true;
        bust.LookAtPos(bust.NeutralWorldPos, 1f, AlignBust.FastEyes, null);
        bust.PlayAnimation("angry");
        seat.IsActive = true;
        PlayFor(3);
        Assert.True(bust.IsOutOfPlay);
        Assert.False(bust.isPlayingAnimation);
    }

    [Fact]
    public void Faces_keep_the_table_from_calm_and_breath_does_not()
    {
        // With Waits set, a search for drawings that are still loading returns them instead of
        // nothing, so the pace measured here does not depend on how fast they load.
        World.Resources.Studio.Waits = true;
        var bust = Seat(Hero.Sheriff);
        PlayFor(1);
        bust.PlayAnimation("happy");
        Play(2);
        for (var i = 0; i < 20; i++)
        {
            Play(1);
            Assert.NotEqual(Pace.Slow, World.Pace);
        }

        // Five seconds are enough for the happy face to end, so the count that follows sees only
        // an idle hero.
        PlayFor(5);
        var calmFrames = 0;
        for (var i = 0; i < 600; i++)
        {
            Play(1);
            if (World.Pace == Pace.Slow) calmFrames++;
        }

        // The other frames are blinks.
        Assert.InRange(calmFrames, 400, 599);
    }

    [Fact]
    public void The_eyes_are_there_before_the_head()
    {
        var bust = Seat(Hero.Sheriff);
        Play(1);
        var isThere = false;
        bust.LookAtPos(bust.Object.Position + new Vector3(0.6f, 0f, -2f), 1f, AlignBust.FastEyes, () => isThere = true);

        // The look takes one second, or 60 frames. The checks come after 27 frames, after 57 (not
        // yet there) and after 63 (there). Between the first two the eyes must stand still while
        // the head goes on turning, so the eyes have arrived within the first 27 frames.
        PlayFor(0.45);
        var (eyes, head) = (Eyes(bust), Head(bust));
        PlayFor(0.5);
        Assert.False(isThere);
        Assert.Equal(eyes, Eyes(bust), 0.01f);
        Assert.True(head < Head(bust) - 0.3f);

        PlayFor(0.1);
        Assert.True(isThere);
        Assert.Equal(15f, Head(bust), 0.5f);
    }

    [Fact]
    public void Another_look_takes_the_place_of_the_first()
    {
        var bust = Seat(Hero.Sheriff);
        Play(1);
        // The callback of a look that has been replaced must not run, neither at once nor when its
        // second would have been over.
        bust.LookAtPos(bust.Object.Position + Vector3.UnitX, 1f, AlignBust.FastEyes, () => Assert.Fail("That look has been given up"));
        PlayFor(0.5);
        var half = Head(bust);
        bust.LookAtPos(bust.Object.Position - Vector3.UnitX, 1f, AlignBust.FastEyes, null);
        Play(1);
        // One frame after the change, the head may have moved back by three degrees at most. A new
        // look therefore starts from the angle reached so far and does not jump to the middle
        // first.
        Assert.InRange(Head(bust), half - 3f, half);
        PlayFor(1.2);
        // Angles are read from 0 to 360, so 15 degrees to the other side appear as 345.
        Assert.Equal(360f - 15f, Head(bust), 0.01f);
    }

    /// <summary>The player sits beside the dealer, who must turn head and eyes to that side.</summary>
    [Theory]
    [InlineData(-400f)]
    [InlineData(400f)]
    public void The_dealer_turns_head_and_eyes_to_the_same_side(float x)
    {
        var (dealer, player) = (Seat(Hero.MAX), Seat(Hero.Mayor, new(x, -100f)));
        Play(1);
        var (head, eyes) = (Head(dealer), Eyes(dealer));
        dealer.LookAtPos(player.Object.Parent!.Position, 1f, AlignBust.FastEyes, null);
        PlayFor(1.1);
        // Only the direction counts here. Turned is needed because a joint may pass through zero:
        // from 350 to 10 degrees the plain difference is -340, but the turn is +20.
        Assert.Equal(MathF.Sign(x), MathF.Sign(Turned(Head(dealer) - head)));
        // The eyes' angle grows to the left.
        Assert.Equal(-MathF.Sign(x), MathF.Sign(Turned(Eyes(dealer) - eyes)));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_face_lasts_as_long_as_its_clip_and_no_other_comes_between(bool looksBack)
    {
        var bust = Seat(Hero.Cowgirl);
        Play(1);
        // This look ends before the wink begins, so its target is the one the bust must still have
        // after the wink, whether or not it was told to look back.
        var seen = bust.Object.Position + new Vector3(0.5f, 0.2f, -2f);
        bust.LookAtPos(seen, 0.1f, AlignBust.FastEyes, null);
        PlayFor(0.2);
        bust.PlayAnimation("wink", looksBack);
        Assert.False(bust.IsAnimationOnIdle());
        PlayFor(0.5);
        // The wink is still running after half a second, so "sad" must be dropped and not queued:
        // 1.3 seconds after the wink began the bust is idle, and the log holds one face only.
        bust.PlayAnimation("sad");
        Assert.True(bust.isPlayingAnimation);
        PlayFor(0.8);
        Assert.True(bust.IsAnimationOnIdle());
        Assert.False(bust.isPlayingAnimation);
        Assert.Equal(seen, bust.lookAtTargetWorldPos);
        Assert.Single(TakeLines(LogLevel.Log), static line => line.StartsWith("Playing animation", StringComparison.Ordinal));
    }

    [Fact]
    public void A_blink_does_not_wake_a_bust_that_somebody_moves()
    {
        var bust = Seat(Hero.Cowgirl);
        var blinks = 0;
        var animator = bust.Object.GetInChildren<BustAnimator>()!;
        for (var i = 0; i < 60 * 60; i++)
        {
            Play(1);
            if (animator.Enabled) continue;
            // The animator is disabled, so the hero has begun to blink.
            blinks++;
            // Takes the joints in the middle of a blink. The half second that follows outlasts the
            // blink, whose end must not enable the animator while somebody else moves the joints.
            // Only giving them back does that, and at once.
            bust.SetManualAnimationOverride(true);
            PlayFor(0.5);
            Assert.False(animator.Enabled);
            bust.SetManualAnimationOverride(false);
            Assert.True(animator.Enabled);
            if (blinks == 3) break;
        }

        // Fails if a minute brought fewer than three blinks, as the checks in the loop would then
        // have been made too seldom or not at all.
        Assert.Equal(3, blinks);
    }

    /// <summary>Starts a facial animation at different moments of a blink. Each time, it must play to its end.</summary>
    [Fact]
    public void A_face_that_comes_during_a_blink_is_made_all_the_same()
    {
        var bust = Seat(Hero.Cowgirl);
        var animator = bust.Object.GetInChildren<BustAnimator>()!;
        // Nine starting points, from 0 to 16 frames into the blink. The remainder by four switches
        // lookAtPrev on at 0, 4, 8 and so on, and off at 2, 6, 10 and 14, so both ways are tried
        // early and late.
        for (var into = 0; into < 18; into += 2)
        {
            // Waits ten seconds at most for the next blink. The check after the loop tells a blink
            // from a wait that ran out.
            for (var i = 0; i < 60 * 10 && animator.Enabled; i++) Play(1);
            Assert.False(animator.Enabled);
            Play(into);
            bust.PlayAnimation("happy", lookAtPrev: into % 4 == 0);
            PlayFor(0.5);
            Assert.False(bust.IsAnimationOnIdle());
            PlayFor(4.5);
            Assert.True(bust.IsAnimationOnIdle());
            Assert.False(bust.isPlayingAnimation);
        }
    }

    /// <summary>An idle hero breathes, and blinks every few seconds.</summary>
    [Fact]
    public void A_hero_is_alive()
    {
        var bust = Seat(Hero.Cowgirl);
        var (animator, tummy) = (bust.Object.GetInChildren<BustAnimator>()!, bust.Object.Descendant("tummy_joint")!);
        Play(2);
        var (blinks, wasAwake, least, most) = (0, true, float.MaxValue, float.MinValue);
        for (var i = 0; i < 60 * 60; i++)
        {
            Play(1);
            // Counts only the change from enabled to disabled, so a blink that lasts several
            // frames counts once.
            if (wasAwake && !animator.Enabled) blinks++;
            wasAwake = animator.Enabled;
            // While the hero looks straight ahead, the tummy joint's angle stays near 180 degrees.
            var breath = MathF.Abs(180f - tummy.LocalAngles.Y);
            (least, most) = (MathF.Min(least, breath), MathF.Max(most, breath));
        }

        // Over one minute, these limits stand for a blink every 1 to 7.5 seconds on average.
        Assert.InRange(blinks, 8, 60);
        Assert.Equal((2f, 5.7f), (MathF.Round(least, 1), MathF.Round(most, 1)));
    }

    [Fact]
    public void Joints_that_nobody_has_taken_cannot_be_given_back()
    {
        // Giving back joints that were not taken is reported in the log and does not throw. Tests
        // of moves use an empty error log to show that joints are not given back twice.
        Seat(Hero.Cowgirl).SetManualAnimationOverride(false);
        Assert.Equal(["Enable Manual Animation first before disabling it...."], TakeLines(LogLevel.Error));
    }

    [Fact]
    public void Bored_heroes_make_faces_and_the_dealer_never_does()
    {
        var (hero, dealer) = (Seat(Hero.Doctor), Seat(Hero.MAX));
        hero.IsRandomIdleAnimation = dealer.IsRandomIdleAnimation = true;
        PlayFor(300);
        var faces = TakeLines(LogLevel.Log).Where(static line => line.StartsWith("Playing animation", StringComparison.Ordinal)).ToList();
        Assert.NotEmpty(faces);
        // The whole line is compared, with the hero's name in it. A face made by the dealer would
        // carry another name and match none of the allowed ones.
        Assert.All(faces, static face => Assert.Contains(AlignBust.SutableForIdlesAnimationIds, id => face == "Playing animation Doctor" + AlignBust.animations[id]));
    }

    /// <summary>Each visit to the hero menu interrupts the idle hero. Afterwards, he or she must look around as often as before.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_is_called_again_and_again_is_bored_as_before(bool standsStill)
    {
        var hero = Seat(Hero.Doctor);
        hero.IsRandomIdleAnimation = true;
        // 300 visits, 0.8 seconds apart, interrupt the hero for four minutes in all. If each of
        // them left something running or stopped something for good, the count of looks below
        // would show it.
        for (var i = 0; i < 300; i++)
        {
            PlayFor(0.8);
            if (standsStill) hero.IsRandomIdleAnimation = false;
            hero.LookAtPos(hero.Object.Position, 0.2f, AlignBust.FastEyes, null);
            if (standsStill) hero.IsRandomIdleAnimation = true;
        }

        // Throws away the lines logged during the visits, so that the last check sees only faces
        // made afterwards.
        TakeLines(LogLevel.Log);
        var (looks, seen) = (0, hero.lookAtTargetWorldPos);
        for (var i = 0; i < 60 * 300; i++)
        {
            Play(1);
            if (seen != hero.lookAtTargetWorldPos) looks++;
            seen = hero.lookAtTargetWorldPos;
        }

        // In five minutes, 60 to 130 looks mean a new target every 2.3 to 5 seconds. Too many
        // would point to idle looks that pile up, too few to a hero who has stopped.
        Assert.InRange(looks, 60, 130);
        Assert.Contains(TakeLines(LogLevel.Log), static line => line.StartsWith("Playing animation", StringComparison.Ordinal));
    }

    private static float Head(AlignBust bust) => bust.Object.Descendant("head_joint")!.LocalAngles.X;

    /// <summary>
    /// Takes Angles and not LocalAngles, so the head's own turn is included. That is why the value
    /// can stay the same while the head still turns below eyes that rest on their target.
    /// </summary>
    private static float Eyes(AlignBust bust) => bust.Object.Descendant("left_eye_joint")!.Angles.Y;

    /// <summary>
    /// Brings the difference of two angles between 0 and 360 back to the range from -180 to 180.
    /// One correction is enough, as such a difference never exceeds 360 either way.
    /// </summary>
    private static float Turned(float degrees) => degrees > 180f ? degrees - 360f : degrees < -180f ? degrees + 360f : degrees;
}

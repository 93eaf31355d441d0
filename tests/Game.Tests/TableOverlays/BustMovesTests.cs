/*
 * Moves a bust out of its ring and checks that it always gets back: to the stage and home, through
 * another seat's ring, on a ride across the screen, and with each move cut short. The constructor
 * seats Granny, builds the table scene and plays two frames before a test begins. Tests note the
 * home position first, start a move, let time pass and compare position, scale and panel with
 * Near. Moves through the ring need the joints, so these tests call
 * SetManualAnimationOverride(true) first.
 */
using System.Numerics;
using Faceoff.GameCore.Scenes.Table;

namespace Faceoff.GameCore.Tests.TableOverlays;

public sealed class BustMovesTests : BustTest
{
    private readonly AlignBust bust;

    public BustMovesTests()
    {
        // The ring stands away from the centre, so a bust that wrongly went to the origin would
        // not pass as being at home.
        bust = Seat(Hero.Granny, new(300f, 100f));
        TableScene.Build(Root.Object);
        Play(2);
    }

    /// <summary>
    /// Looked up at each use, and its Panel read afresh, because the panel the picture belongs to
    /// changes when the hero enters or leaves the stage.
    /// </summary>
    private BustPicture Picture => bust.Object.GetInChildren<BustPicture>()!;

    [Fact]
    public void A_hero_performs_on_the_stage_and_comes_home()
    {
        var home = bust.Object.Position;
        var hasPerformed = false;
        bust.HeroAbilityIntro(2, () => hasPerformed = true);
        // After 1.2 seconds the hero must have arrived at the anchor, in the size and on the layer
        // of the stage. The callback is checked three seconds later, as it reports the end of the
        // performance and not the arrival.
        PlayFor(1.2);
        Assert.False(bust.isInOwnRing);
        Assert.Equal(GameController.Instance.heroAbilityAnchor.Position, bust.Object.Position, Near);
        Assert.Equal(new Vector3(AlignBust.scaleMultiplier), bust.Object.LocalScale, Near);
        Assert.Equal(Layer.UI, bust.Object.Layer);
        // During the performance, the bust has its own panel, in front of the seats and behind all dialogs.
        Assert.Equal(bust.Object, Picture.Panel!.Object);
        Assert.Equal((0, true), (Picture.Panel.SortingOrder, Picture.Panel.Depth < 1000));
        PlayFor(3);
        Assert.True(hasPerformed);

        var isHome = false;
        bust.HeroAbilityExit(() => isHome = true);
        PlayFor(1.6);
        Assert.True(isHome && bust.isInOwnRing);
        // The exit must also give the joints back, or the bust would be in its ring without its
        // idle animation.
        Assert.False(bust.manualAnimationEnabled);
        Assert.Equal(home, bust.Object.Position, Near);
        Assert.Equal(Vector3.One, bust.Object.LocalScale, Near);
        Assert.Equal(Layer.Props, bust.Object.Layer);
        // The bust must not keep the panel it had on the stage, and its picture has to belong to
        // another one again.
        Assert.NotEqual(bust.Object, Picture.Panel!.Object);
    }

    /// <summary>Interrupts the hero at different moments of the performance.</summary>
    [Theory]
    [InlineData(0.2)]
    [InlineData(0.5)]
    [InlineData(0.8)]
    [InlineData(1.2)]
    [InlineData(2.5)]
    public void Leaving_the_stage_early_ends_the_performance(double later)
    {
        bust.HeroAbilityIntro(2, () => Assert.Fail("The performance was cut short"));
        PlayFor(later);
        bust.HeroAbilityExit(null);
        // Five seconds are more than the 4.2 in which an undisturbed performance reports its end,
        // so a callback that was not cancelled would still fail the test here.
        PlayFor(5);
        Assert.True(bust.isInOwnRing);
        Assert.Empty(TakeLines(LogLevel.Error));
    }

    /// <summary>A table can be left at any moment of a performance.</summary>
    [Theory]
    [InlineData(0.4)]
    [InlineData(0.7)]
    [InlineData(2.5)]
    public void Whoever_is_on_the_stage_when_the_table_goes_is_in_the_ring_at_the_next(double later)
    {
        var home = bust.Object.Position;
        bust.HeroAbilityIntro(2, null);
        PlayFor(later);
        // Switching the ring off and on stands for leaving the table and sitting down at the next.
        // Only two frames follow, so the bust has to be put back at once and not by another
        // movement.
        bust.Object.Parent!.IsActive = false;
        bust.Object.Parent.IsActive = true;
        Play(2);
        Assert.True(bust.isInOwnRing);
        Assert.Equal(home, bust.Object.Position, Near);
        Assert.Equal(Vector3.One, bust.Object.LocalScale, Near);
        Assert.NotEqual(bust.Object, Picture.Panel!.Object);
    }

    [Fact]
    public void The_head_leans_over_and_back()
    {
        var head = bust.Object.Descendant("head_joint")!;
        bust.TiltHead(0.5f, -45f, axis: 2, null);
        PlayFor(0.25);
        // At half time the head must be nearly all the way over: the range goes from 286.5 to
        // 293.5, which is 45 to 38 degrees below 331.5. The other half of the 0.5 seconds brings
        // it back.
        Assert.InRange(head.LocalAngles.Z, 360f - 28.5f - 45f, 360f - 28.5f - 38f);
        PlayFor(0.3);
        Assert.False(bust.manualAnimationEnabled);
    }

    [Fact]
    public void A_ride_ends_in_the_ring()
    {
        var home = bust.Object.Position;
        bust.GalopAcrossScreen(3f, null, null);
        PlayFor(2);
        // During the ride the hero is turned sideways, at 270 degrees. Once the ride is over he or
        // she faces the table again, at 180.
        Assert.Equal(270f, bust.Object.Angles.Y, 0.01f);
        PlayFor(2.2);
        Assert.Equal(180f, bust.Object.Angles.Y, 0.01f);
        Assert.Equal(home, bust.Object.Position, Near);
    }

    /// <summary>A hero can appear in another seat's ring, and then returns to his or her own.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(4)]
    public void A_guest_stands_before_the_host(int seat)
    {
        var home = bust.Object.Position;
        var host = GameController.Instance.avatars[seat];
        // The joints stay taken from here until the hero is back in the own ring, through both
        // disappearances and both returns.
        bust.SetManualAnimationOverride(true);
        // The return begins in the callback, when the first half second is over. Both parts take
        // one second together, and 1.2 leaves some frames to spare.
        bust.DisappearThroughRing(0.5f, () => bust.ReappearInRing(host.bustAnchor.Position, 0.5f));
        PlayFor(1.2);
        // The guest's panel must lie strictly between the host's second panel and the last one, so
        // that the guest covers the host but not what is in front of the host.
        Assert.InRange(Picture.Panel!.Depth, host.heroPanels[1].Depth + 1, host.heroPanels[^1].Depth - 1);
        Assert.Equal(host.bustAnchor.Scale.Y, bust.Object.Scale.Y, 0.0001f);
        Assert.False(bust.isInOwnRing);

        // The overload without a position leads back to the hero's own ring, and also has to undo
        // the scale taken from the host.
        bust.DisappearThroughRing(0.5f, () => bust.ReappearInRing(0.5f));
        PlayFor(1.2);
        bust.SetManualAnimationOverride(false);
        Assert.Equal(home, bust.Object.Position, Near);
        Assert.Equal(Vector3.One, bust.Object.LocalScale, Near);
        Assert.True(bust.isInOwnRing);
    }

    /// <summary>Another move, such as a nod, may begin while the hero still sinks into the ring.</summary>
    [Theory]
    [InlineData(0.2)]
    [InlineData(1.5)]
    public void Whoever_is_interrupted_does_not_stay_below(double later)
    {
        var home = bust.Object.Position;
        bust.GalopAcrossScreen(3f, null, null);
        PlayFor(later);
        bust.SetManualAnimationOverride(true);
        bust.DisappearThroughRing(0.5f, null);
        PlayFor(0.2);
        // The nod comes 0.2 seconds into a sinking of 0.5, and nobody has asked for a return. The
        // new move itself must therefore bring the bust back to its place and size. The ride
        // before it was cut short as well, early or halfway.
        bust.TiltHead(0.5f, -45f, axis: 2, null);
        PlayFor(1);
        Assert.Equal(home, bust.Object.Position, Near);
        Assert.Equal(Vector3.One, bust.Object.LocalScale, Near);
    }

    /// <summary>
    /// Positions and scales are the results of movements in floating point, so they are compared by
    /// distance, with a tolerance of a thousandth.
    /// </summary>
    private static bool Near(Vector3 a, Vector3 b) => Vector3.Distance(a, b) < 0.001f;
}

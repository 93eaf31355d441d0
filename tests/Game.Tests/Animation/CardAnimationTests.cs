/*
 * Plays the animations of action cards and checks when their effect comes, that they report their
 * end once, and that no prop stays spawned. Most tests go through Show, which starts an animation,
 * steps the world and fills the fields ends and moments, which the tests and AssertClean then
 * read. Tests of interruptions let Show return early, post a notification and play on before they
 * check. The tests of the mechanical arm and of flicker deal their own tables and measure
 * positions or flashes instead.
 */
using System.Numerics;
using Faceoff.GameCore.Tests.Cards;

namespace Faceoff.GameCore.Tests.Animation;

/// <summary>When the animations of cards let things happen, and what they leave behind.</summary>
public sealed class CardAnimationTests : CardRun
{
    private readonly List<double> moments = [];
    /// <summary>
    /// A count and not a flag, so that AssertClean also catches an animation that reports its end
    /// twice.
    /// </summary>
    private int ends;

    public CardAnimationTests() => Deal(PokerStageType.Flop, turnOf: 1, 1000, 1000, 1000, 1000);

    [Theory]
    [InlineData(CardType.DirtyTrick, 1.7)]
    [InlineData(CardType.NailedDown, 1)]
    [InlineData(CardType.ExplosiveBarrel, 2.3)]
    public void What_a_card_does_happens_with_the_blow_that_is_seen(CardType kind, double moment)
    {
        // The 10 seconds are only a ceiling. Single fails if the effect came twice or not at all.
        Show(Give(kind), until: 10);
        Assert.Equal(moment, Assert.Single(moments), tolerance: 0.05);
    }

    [Theory]
    [InlineData(CardType.BearTrap)]
    [InlineData(CardType.Bandana)]
    [InlineData(CardType.BeanStew)]
    [InlineData(CardType.Brawl)]
    [InlineData(CardType.DirtyTrick)]
    [InlineData(CardType.ExplosiveBarrel)]
    [InlineData(CardType.FairPlay)]
    [InlineData(CardType.GatlingGun)]
    [InlineData(CardType.HopJuice)]
    [InlineData(CardType.Jamoka)]
    [InlineData(CardType.LiquidCourage)]
    [InlineData(CardType.NailedDown)]
    [InlineData(CardType.Persuader)]
    [InlineData(CardType.PokerFace)]
    [InlineData(CardType.Tell)]
    public void An_animation_that_is_called_off_or_during_which_an_opponent_drops_out_ends_once_and_leaves_nothing_behind(CardType kind)
    {
        var card = Give(kind);
        // A full run measures the length, so that the runs below can be cut at 10, 30, 50, 70 and
        // 90 percent of it.
        var length = Show(card, until: 20);
        foreach (var reason in (NotificationType[])[NotificationType.CancelledAction, NotificationType.PlayerLeavingTable])
        {
            for (var part = 0.1; part < 1; part += 0.2)
            {
                Show(card, length * part);
                NotificationCenter.Post(reason, Table[1].ActorId);
                Play(2);
                AssertClean();
            }
        }
    }

    [Theory]
    [InlineData(CardType.NewSheriffInTown)]
    [InlineData(CardType.Snatch)]
    public void A_sheriffs_star_and_a_robbery_go_on_when_an_opponent_drops_out(CardType kind)
    {
        Show(Give(kind), until: 1);
        NotificationCenter.Post(NotificationType.PlayerLeavingTable, Table[1].ActorId);
        Play(2);
        // Still 0, as a leaving opponent doesn't end these two. The cancellation below must bring
        // the one end that AssertClean expects.
        Assert.Equal(0, ends);
        NotificationCenter.Post(NotificationType.CancelledAction);
        Play(2);
        AssertClean();
    }

    /// <summary>Whoever drinks swallows first, and those who drink together don't burp as one.</summary>
    [Theory]
    [InlineData(CardType.LiquidCourage, 1)]
    [InlineData(CardType.HopJuice, 3)]
    public void Burps_come_after_the_last_gulp(CardType kind, int drinkers)
    {
        World.Resources.Template("Managers/SoundManager")!.Clone();
        SoundRegistry.RegisterSounds(SimpleSoundManager.Instance);
        var heard = new Dictionary<SoundControl, double>();
        Show(Give(kind), until: 20, () =>
        {
            foreach (var sound in SimpleSoundManager.Instance.GetCurrentPlaying()) heard.TryAdd(sound, World.Clock.Time);
        });
        var (gulp, begun) = heard.First(static sound => sound.Key.name == CommonSounds.HERO_GULP);
        var burps = heard.Where(static sound => sound.Key.name == CommonSounds.HERO_BURP).Select(static sound => sound.Value).ToArray();
        // Burps first heard in the same frame share one time and count once, so three drinkers
        // need three different times.
        Assert.Equal(drinkers, burps.Distinct().Count());
        Assert.DoesNotContain(Lines, static line => line.Message.StartsWith("No available objects", StringComparison.Ordinal));
        Assert.All(burps, burp => Assert.True(burp > begun + gulp.currentSelecetdClip!.Length));
    }

    [Fact]
    public void The_mechanical_arm_lies_across_nobody_elses_face()
    {
        const float Ring = 0.13f;
        Deal(PokerStageType.Flop, turnOf: 1, 1000, 1000, 1000, 1000, 1000);
        var faces = Game.avatars.Where(static seat => seat.Object.IsActiveInHierarchy).Select(static seat => seat.HeroHome).ToArray();
        using var arm = MechanicalArm.Take();
        foreach (var target in faces)
        {
            arm.WaitFor(target);
            var way = target - arm.Object.Position;
            foreach (var face in faces.Where(face => face != target && face.X < target.X))
            {
                // The point where the arm's straight line has the X of the other face. With the
                // arm at X -1, the target at 1 and the face at 0, it is halfway.
                var passing = Vector3.Lerp(arm.Object.Position, target, (face.X - arm.Object.Position.X) / way.X);
                Assert.True(MathF.Abs(passing.Y - face.Y) > Ring, $"{target} across {face}");
            }
        }
    }

    /// <summary>More than three flashes a second can cause epileptic fits. The opponent is a bot, which can speed up the game.</summary>
    [Theory]
    [InlineData(CardType.RopingIn, 0)]
    [InlineData(CardType.Winchester, 0)]
    [InlineData(CardType.LuckyCharms, 1)]
    public void A_large_card_that_spins_does_not_flicker(CardType kind, int seat)
    {
        Deal(PokerStageType.Flop, turnOf: seat, 1000, 1000);
        Table[1].SetAsBot(Player.BOT_OFFSET_INDEX + 1);
        var isSecret = ActionCard.IsSecret(kind);
        if (isSecret) LayDown(kind, seat);
        // With a secret card laid down, Fair Play rolls a 1 where 5 is needed. Any other card is
        // played itself and rolls a 6 where 1 is enough.
        var card = Give(isSecret ? CardType.FairPlay : kind, seat);
        (card.overriddenDiceValueToActivate, card.diceOverrideForTesting) = isSecret ? (5, 1) : (1, 6);
        var (flashes, wasOnEdge) = (new List<double>(), false);
        SecondsPerFrame = 1 / 60d;
        Begin(card);
        PlayUntil(
            () =>
            {
                var isOnEdge = World.FindAll<CardViewBase>().Exists(IsLargeAndOnEdge);
                // Only the change to edge-on counts, so a card that stays so for several frames
                // gives one flash.
                if (isOnEdge && !wasOnEdge) flashes.Add(World.Clock.RealTime);
                wasOnEdge = isOnEdge;
                return IsOver();
            },
            within: 60);
        // Counts the flashes in the second that begins with each flash. Flashes at 0, 0.4, 0.8 and
        // 1.2 give at most 3. Without any flash, Max throws, so the test can't pass when no spin
        // was seen.
        Assert.InRange(flashes.Max(first => flashes.Count(time => time >= first && time < first + 1)), 1, 3);

        // The Z part of the turned unit vector is the cosine of its angle to the Z axis, so below
        // 0.1 the card is within about 6 degrees of edge-on.
        static bool IsLargeAndOnEdge(CardViewBase view) =>
            view.BoundsSizeFromColliderCurrentScale().X > 100f && MathF.Abs(Vector3.Transform(Vector3.UnitZ, view.Object.Rotation).Z) < 0.1f;
    }

    /// <summary>Shows a card's animation to its end, or for so many seconds.</summary>
    /// <returns>How long it went.</returns>
    private double Show(ActionCard card, double until, Action? watch = null)
    {
        ends = 0;
        moments.Clear();
        var start = World.Clock.Time;
        ActionCardsAnimationManager.Instance.PerformAnimation(card, DataOf(card.Type), () => ends++, () => moments.Add(World.Clock.Time - start));
        while (ends == 0 && World.Clock.Time < start + until)
        {
            World.Step(1 / 60d);
            watch?.Invoke();
        }

        var time = World.Clock.Time - start;
        // When the time runs out first, nothing is checked, and the animation is left running for
        // the caller to interrupt.
        if (ends > 0) AssertClean();
        return time;
    }

    private void AssertClean()
    {
        Assert.Equal(1, ends);
        Assert.False(ActionCardsAnimationManager.Instance.BusyWithActionCardAnimation);
        Assert.DoesNotContain(World.FindAll<ActionCardPropHelper>(), static prop => prop.isSpawned);
    }

    /// <summary>
    /// The kind decides the type of the data that the animation gets. The default target is
    /// Table[2], while the interruption tests post the ActorId of Table[1], so the one who leaves
    /// is not the target.
    /// </summary>
    private object? DataOf(CardType kind) => kind switch
    {
        CardType.DirtyTrick => Game.dealer.communityCardsGrid[0],
        CardType.FairPlay or CardType.Snatch => (2, 100),
        CardType.PokerFace => 2,
        CardType.GatlingGun => new[] { 2 },
        _ => Table[2],
    };
}

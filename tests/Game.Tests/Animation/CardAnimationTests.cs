using System.Numerics;
using Faceoff.GameCore.Tests.Cards;

namespace Faceoff.GameCore.Tests.Animation;

/// <summary>When the animations of cards let things happen, and what they leave behind.</summary>
public sealed class CardAnimationTests : CardRun
{
    private readonly List<double> moments = [];
    private int ends;

    public CardAnimationTests() => Deal(PokerStageType.Flop, turnOf: 1, 1000, 1000, 1000, 1000);

    [Theory]
    [InlineData(CardType.DirtyTrick, 1.7)]
    [InlineData(CardType.NailedDown, 1)]
    [InlineData(CardType.ExplosiveBarrel, 2.3)]
    public void What_a_card_does_happens_with_the_blow_that_is_seen(CardType kind, double moment)
    {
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
    [InlineData(CardType.NewSheriffInTown)]
    [InlineData(CardType.Persuader)]
    [InlineData(CardType.PokerFace)]
    [InlineData(CardType.Tell)]
    public void An_animation_that_is_called_off_ends_once_and_leaves_nothing_behind(CardType kind)
    {
        var card = Give(kind);
        var length = Show(card, until: 20);
        for (var part = 0.1; part < 1; part += 0.2)
        {
            Show(card, length * part);
            NotificationCenter.Post(NotificationType.CancelledAction);
            Play(2);
            AssertClean();
        }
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
                var passing = Vector3.Lerp(arm.Object.Position, target, (face.X - arm.Object.Position.X) / way.X);
                Assert.True(MathF.Abs(passing.Y - face.Y) > Ring, $"{target} across {face}");
            }
        }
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
        if (ends > 0) AssertClean();
        return time;
    }

    private void AssertClean()
    {
        Assert.Equal(1, ends);
        Assert.False(ActionCardsAnimationManager.Instance.BusyWithActionCardAnimation);
        Assert.DoesNotContain(World.FindAll<ActionCardPropHelper>(), static prop => prop.isSpawned);
    }

    private object? DataOf(CardType kind) => kind switch
    {
        CardType.DirtyTrick => Game.dealer.communityCardsGrid[0],
        CardType.FairPlay or CardType.Snatch => (2, 100),
        CardType.PokerFace => 2,
        CardType.GatlingGun => new[] { 2 },
        _ => Table[2],
    };
}

using System.Collections;
using System.Numerics;
using Faceoff.Engine.Ui;
using Faceoff.GameCore.Scenes.Table;

namespace Faceoff.GameCore.Cards;

/// <summary>What is seen where fists land: bursts, stars, in the end a tooth, and a hero who reels in the ring. Disposing of it clears up.</summary>
public sealed class Blows : IDisposable
{
    private const float FlashTime = 0.12f;
    private const float JumpTime = 0.03f;
    private const float SwingTime = 0.25f;
    private const float JumpSize = 1.1f;
    private const float StarSize = 0.56f;
    private const float BurstSize = 0.76f;
    private const float CalloutDistance = 0.55f;
    private const float CalloutRises = 0.66f;

    /// <summary>From the screen's edge to the middle of a word that shows whole.</summary>
    private const float RoomForCallout = 0.47f;

    private static readonly Vector3 Jump = new(12f, 10f, 0f);

    private readonly TableAvatar victim;
    private readonly UiPanel before;
    private readonly UiPanel behind;
    private readonly UiSprite star;
    private readonly UiSprite burst;
    private readonly UiParticles stars;
    private readonly UiParticles tooth;
    private Routine? reeling;

    public Blows(TableAvatar victim)
    {
        this.victim = victim;
        var parent = ActionCardsAnimationManager.Instance.Object;
        before = TableParts.Panel(parent, "Blows", TableParts.Effects);
        behind = TableParts.Panel(parent, "Burst", TableParts.Seats - 1);
        star = Parts.Sprite(before.Object, "hit-star", default);
        burst = Parts.Sprite(behind.Object, "hit-burst", default);
        (star.Object.LocalScale, burst.Object.LocalScale) = (new(StarSize), new(BurstSize));
        star.Object.IsActive = burst.Object.IsActive = false;
        stars = Fly("hit-flying-star", 4, 30f);
        tooth = Fly("hit-tooth", 1, 34f);
        before.Object.SetLayerOfAll(Layer.UI);
    }

    /// <summary>A fist lands.</summary>
    /// <param name="place">Where, in the world.</param>
    /// <param name="isLast">It is the one that does it.</param>
    public void Land(Vector3 place, bool isLast)
    {
        (before.Object.Position, behind.Object.Position) = (place, victim.HeroHome);
        stars.Play();
        if (isLast)
        {
            tooth.Play();
            FXUtils.InstanceIfAny?.ShowSlamCallout(BesideTable(place));
        }

        reeling?.Stop();
        reeling = victim.StartRoutine(Reel(place.X > 0f ? 1f : -1f));
    }

    public void Dispose()
    {
        reeling?.Stop();
        if (before.IsAlive) before.Object.Destroy();
        if (behind.IsAlive) behind.Object.Destroy();
    }

    /// <summary>The word bursts out away from the cards: beside the seat, or above it where that is at the screen's edge.</summary>
    private static Vector3 BesideTable(Vector3 place)
    {
        var (wanted, edge) = (MathF.Abs(place.X) + CalloutDistance, (MathUtils.ScreenSizeInWorldUnits().X / 2f) - RoomForCallout);
        return new(MathF.CopySign(MathF.Min(wanted, edge), place.X), place.Y + Math.Clamp(wanted - edge, 0f, CalloutRises), place.Z);
    }

    private IEnumerator Reel(float away)
    {
        var hero = victim.hero;
        star.Object.IsActive = burst.Object.IsActive = true;
        try
        {
            var home = victim.HeroHome;
            yield return Motion.All(
                victim, Motion.MoveTo(hero, home + (Jump * new Vector3(away, 1f, 0f) * UiRoot.Scale), JumpTime),
                Motion.ScaleTo(hero, victim.HeroScale * JumpSize, JumpTime));
            yield return Wait.Seconds(FlashTime - JumpTime);
            star.Object.IsActive = burst.Object.IsActive = false;
            yield return Motion.All(
                victim, Motion.MoveTo(hero, home, SwingTime, ease: MyTween.Ease.OutBack), Motion.ScaleTo(hero, victim.HeroScale, SwingTime));
        }
        finally
        {
            (hero.Object.Position, hero.Object.LocalScale) = (victim.HeroHome, victim.HeroScale);
        }
    }

    private UiParticles Fly(string picture, int count, float size) => EffectTemplates.Swarm(before.Object, picture, picture, swarm =>
    {
        (swarm.Burst, swarm.Life, swarm.Speed) = (count, new(0.45f, 0.55f), new(240f, 300f));
        (swarm.Growth, swarm.Spin, swarm.Pull, swarm.Radius) = (new(size, size), 500f, new(0f, -260f), 20f);
    });
}

/*
 * Plays the effects of a punch on one hero. The constructor builds a panel with a hidden star and
 * two particle swarms. Land moves that panel to the place of the hit, plays the swarms and starts
 * Reel, a routine on the victim that pushes the hero aside and swings him or her back. Reel moves
 * the hero directly, so only one may run at a time: Land and Dispose both stop the old one first.
 */
using System.Collections;
using System.Numerics;
using Faceoff.Engine.Ui;
using Faceoff.GameCore.Scenes.Table;

namespace Faceoff.GameCore.Cards;

/// <summary>
/// Shows how a hero is punched: bursts and stars around a staggering hero, and a tooth that flies off at the last punch. Dispose removes the effects.
/// </summary>
public sealed class Blows : IDisposable
{
    private const float FlashTime = 0.12f;
    private const float JumpTime = 0.03f;
    private const float SwingTime = 0.25f;
    private const float JumpSize = 1.1f;
    private const float StarSize = 0.56f;

    private static readonly Vector3 Jump = new(12f, 10f, 0f);

    private readonly TableAvatar victim;
    private readonly UiPanel before;
    private readonly UiSprite star;
    private readonly HitBurst burst;
    private readonly UiParticles stars;
    private readonly UiParticles tooth;
    private Routine? reeling;

    public Blows(TableAvatar victim)
    {
        this.victim = victim;
        var parent = ActionCardsAnimationManager.Instance.Object;
        before = TableParts.Panel(parent, "Blows", TableParts.Effects);
        star = Parts.Sprite(before.Object, "hit-star", default);
        burst = new(victim);
        star.Object.LocalScale = new(StarSize);
        star.Object.IsActive = false;
        stars = Fly("hit-flying-star", 4, 30f);
        tooth = Fly("hit-tooth", 1, 34f);
        // This comes last, so that it also reaches the star and the two swarms created above.
        before.Object.SetLayerOfAll(Layer.UI);
    }

    /// <summary>Shows the effects of one punch.</summary>
    /// <param name="place">Where the punch hits, in world coordinates.</param>
    /// <param name="isLast">Whether this is the last punch, which knocks out a tooth.</param>
    public void Land(Vector3 place, bool isLast)
    {
        before.Object.Position = place;
        stars.Play();
        if (isLast)
        {
            tooth.Play();
            FXUtils.InstanceIfAny?.ShowSlamCallout(victim.calloutPosition.Position);
        }

        reeling?.Stop();
        // The hero is knocked away from the middle: to the right if X is above 0, otherwise to the
        // left, also at exactly 0.
        reeling = victim.StartRoutine(Reel(place.X > 0f ? 1f : -1f));
    }

    public void Dispose()
    {
        reeling?.Stop();
        // The panel may have been destroyed before this, for example along with its parent.
        if (before.IsAlive) before.Object.Destroy();
        burst.Dispose();
    }

    private IEnumerator Reel(float away)
    {
        var hero = victim.hero;
        star.Object.IsActive = burst.IsShown = true;
        try
        {
            var home = victim.HeroHome;
            // With `away` at -1, the jump of (12, 10, 0) becomes (-12, 10, 0), times UiRoot.Scale.
            yield return Motion.All(
                victim, Motion.MoveTo(hero, home + (Jump * new Vector3(away, 1f, 0f) * UiRoot.Scale), JumpTime),
                Motion.ScaleTo(hero, victim.HeroScale * JumpSize, JumpTime));
            // The jump already took 0.03 of the 0.12 seconds, so 0.09 are left before the star
            // goes out.
            yield return Wait.Seconds(FlashTime - JumpTime);
            star.Object.IsActive = burst.IsShown = false;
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

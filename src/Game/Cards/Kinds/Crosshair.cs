using System.Collections;
using System.Numerics;
using Faceoff.Engine.Ui;
using Faceoff.GameCore.Scenes.Table;

namespace Faceoff.GameCore.Cards;

/// <summary>A rifle's crosshair, which drifts over the table until it shoots at a card. Disposing of the crosshair fades it out.</summary>
public sealed class Crosshair : IDisposable
{
    private const float DriftRadius = 0.5f;
    private const float DriftTime = 5f;
    private const float AimTime = 0.5f;
    private const float KickHeight = 0.06f;
    private const float KickTime = 0.25f;
    private const float FadeTime = 1f;
    private const float TimeToHold = 0.6f;

    /// <summary>The offset from a card's middle to a place where the crosshair doesn't cover the card's face.</summary>
    private static readonly Vector3 BesideCard = new(0f, -0.42f, 0f);

    private readonly UiPanel panel = TableParts.Panel(ActionCardsAnimationManager.Instance.Object, "Crosshair", TableParts.Effects);
    private readonly Component host;
    private Routine? drifting;
    private int fade;

    public Crosshair(Component host)
    {
        this.host = host;
        panel.Object.Layer = Layer.UI;
        Parts.Sprite(panel.Object, "crosshair", default).Object.Layer = Layer.UI;
        panel.Alpha = 0f;
        // If the table is cleared away, the crosshair can't fade out any more: remove it.
        panel.Hear(NotificationType.KillTable, _ => panel.Object.Destroy());
        Fade(1f);
        drifting = host.StartRoutine(Drift());
    }

    /// <summary>Aims at a card and fires. The card spins and turns into another card.</summary>
    public IEnumerator Shoot(CardViewBase target, Card newCard)
    {
        drifting?.Stop();
        SimpleSoundManager.Play(WinchesterSounds.RIFLE_SHOT);
        yield return Motion.MoveTo(panel, target.Object.Position, AimTime, ease: MyTween.Ease.InOutSine);
        yield return Motion.All(host, Wait.For(done => target.SpinCardOnItselfAndChnage(newCard, done)), KickAndMoveOn());
    }

    public void Dispose()
    {
        drifting?.Stop();
        if (panel.IsAlive) Fade(0f, panel.Object.Destroy);
    }

    private void Fade(float alpha, Action? onComplete = null)
    {
        MyTween.StopAnimation(panel, fade);
        fade = MyTween.ValueTo(panel, panel.Alpha, alpha, FadeTime, now => panel.Alpha = now, onComplete: onComplete);
    }

    /// <summary>Shows the recoil, then moves the crosshair off the card.</summary>
    private IEnumerator KickAndMoveOn()
    {
        var place = panel.Object.Position;
        yield return Motion.MoveTo(panel, place + new Vector3(0f, KickHeight, 0f), KickTime / 3f);
        yield return Motion.MoveTo(panel, place, KickTime, ease: MyTween.Ease.InOutSine);
        yield return Wait.Seconds(TimeToHold);
        yield return Motion.MoveTo(panel, place + (BesideCard * ScaleToFitOnDifferentAspectRatios.SmallerAspectRatioScaleFactor), KickTime, ease: MyTween.Ease.InOutSine);
        drifting = host.StartRoutine(Drift());
    }

    private IEnumerator Drift()
    {
        while (true)
        {
            var angle = host.World.Random.NextSingle() * MathF.Tau;
            var distance = DriftRadius * MathF.Sqrt(host.World.Random.NextSingle());
            yield return Motion.MoveTo(panel, new(distance * MathF.Cos(angle), distance * MathF.Sin(angle), 0f), DriftTime, ease: MyTween.Ease.InOutSine);
        }
    }
}

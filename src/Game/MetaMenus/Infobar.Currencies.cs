using System.Collections;
using System.Globalization;
using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.MetaMenus;

/// <content>Animates changes of the player's chips and gold.</content>
public sealed partial class Infobar
{
    private const string Chips = "chipsCurrency";
    private const string Gold = "goldCurrency";
    private const float MAX_ANIM_TIME = 1f;
    private const float TIME_PER_COIN = 0.01f;
    private const float FlyTime = 0.5f;

    /// <summary>Seconds until the first coins reach their counter.</summary>
    private const float TimeToArrive = 1.5f;

    /// <summary>How far apart spent coins fly, so that they don't form a column.</summary>
    private const float LeavingSpread = 60f;

    /// <summary>The template for the label that shows how many chips were added.</summary>
    public Template chipsIncrement { get; set; } = null!;

    public Template goldIncrement { get; set; } = null!;

    private void OnChipsChanged(Notification note) => InTheLight(() => AnimateCurrency(
        chipsInfoBarElement, static () => PlayerData.currency.chips!.visualVal, Chips, CommonSounds.CHIPS_INCREASE, CommonSounds.CHIPS_DECREASE, chipsIncrement,
        StartOf(note)));

    private void OnGoldChanged(Notification note) => InTheLight(() => AnimateCurrency(
        goldInfoBarElement, static () => PlayerData.currency.gold!.visualVal, Gold, CommonSounds.GOLD_INCREASE, CommonSounds.GOLD_DECREASE, goldIncrement,
        StartOf(note)));

    /// <summary>Shows a change of chips or gold, as soon as no black cover hides the screen.</summary>
    private static void InTheLight(Action show)
    {
        if (GameController.IsDark) MyTween.WaitUntil(CoroutineRunner.Instance, static () => !GameController.IsDark, show);
        else show();
    }

    private static Vector3 StartOf(Notification note) => note.otherData is Vector3 start ? start : Vector3.Zero;

    private void AnimateCurrency(
        InfoBarElement counter, Func<int> shownSum, string coin, string increaseSound, string decreaseSound, Template incrementLabel, Vector3 start)
    {
        var target = shownSum();
        var delta = target - counter.value;
        if (delta == 0) return;
        var earlier = counter.count;
        counter.count = CoroutineRunner.RunCoroutine(Count(counter, shownSum, delta > 0 ? TimeToArrive : 0f));
        // Stop the counter's earlier animation: the new one runs to the current balance anyway.
        earlier?.Stop();
        // If the info bar is still sliding in, aim at the icon's final position.
        var icon = counter.GetIconPosition(worldPos: true) - (infoBarElementsContainer.transform.LocalPosition * infobarAnchor.LocalScale * UiRoot.Scale);
        var scale = new Vector3(0.5f);
        if (delta > 0)
        {
            SimpleSoundManager.Play(increaseSound);
            SpriteSpawner.Instance.Spawn(start, icon, scale, 300f, 0.35f, 0.5f, FlyTime, coin, delta, MAX_ANIM_TIME);
        }
        else
        {
            SimpleSoundManager.Play(decreaseSound);
            var above = icon + new Vector3(0f, 150f * UiRoot.Scale, 0f);
            SpriteSpawner.Instance.Spawn(icon, above, scale, LeavingSpread, 0f, 0f, FlyTime, coin, -delta, MAX_ANIM_TIME);
        }

        ShowIncrement(incrementLabel, delta, icon, counter);
    }

    /// <summary>Counts the shown number up or down to the player's balance, and keeps the info bar visible meanwhile.</summary>
    private IEnumerator Count(InfoBarElement counter, Func<int> shownSum, float delay)
    {
        Show();
        try
        {
            yield return Wait.Seconds(delay);
            var (from, to) = (counter.value, shownSum());
            yield return Motion.ValueTo(from, to, MathF.Min(MAX_ANIM_TIME, Math.Abs(to - from) * TIME_PER_COIN), now => Set(counter, (int)now));
            // Set the exact balance: the animation uses floats, and the balance may have changed again.
            Set(counter, shownSum());
        }
        finally
        {
            Hide();
        }
    }

    private void ShowIncrement(Template template, int delta, Vector3 position, InfoBarElement counter)
    {
        if (delta < 1) return;
        // Remove the label of an earlier gain: the new label includes that gain.
        counter.increment?.Despawn();
        // Two labels: one for chips, and one for gold.
        var shown = Pool.Get(template, 2).Spawn(Object.Parent);
        counter.increment = shown;
        shown.Object.SetLayerOfAll(Object.Layer);
        var label = shown.Object.Require<UiLabel>();
        shown.Object.Position = position;
        shown.Object.LocalPosition -= new Vector3(0f, 50f, 0f);
        shown.Object.LocalScale = Vector3.One;
        label.Text = delta.ToString("+#,0", CultureInfo.InvariantCulture);
        label.Alpha = 0f;
        label.FadeTo(1f, 0.5f, onComplete: () => label.FadeTo(0f, 0.5f, 0.5f, onComplete: () =>
        {
            shown.Despawn();
            counter.increment = null;
        }));
        MyTween.MoveBy(shown, new(0f, 50f, 0f), 1.5f, coordinateSystem: MyTween.CoordinateSystem.Local, ease: MyTween.Ease.Linear);
    }
}

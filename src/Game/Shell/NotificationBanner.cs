using System.Collections;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Shell;

/// <summary>Tells the player something in passing, such as an achievement, and goes away by itself. What comes meanwhile has its turn afterwards.</summary>
public sealed class NotificationBanner : Component
{
    private const float Seconds = 3f;
    private const float Pause = 0.4f;

    private readonly Queue<(string Text, bool IsCelebrated)> waiting = [];
    private ScreenBase screen = null!;

    public UiLabel label { get; set; } = null!;

    /// <summary>Flies up on both sides when there is something to celebrate.</summary>
    public UiParticles[] confetti { get; set; } = [];

    /// <summary>Tells the player something that needs no answer. At the table a box would cover the own turn.</summary>
    /// <param name="textKey">By key, or ready to be shown.</param>
    public static void Say(string textKey) => NotificationCenter.Post(NotificationType.ShowNotificationBanner, World.Current.Localisation.Get(textKey));

    protected override void OnCreate()
    {
        screen = Object.Require<ScreenBase>();
        this.Hear(NotificationType.ShowNotificationBanner, OnShowBanner);
    }

    /// <summary>The text comes as data. Anything beside it makes a celebration of it.</summary>
    private void OnShowBanner(Notification note)
    {
        var message = ((string)note.data!, note.otherData is not null);
        // Who tries the same thing again is told once.
        if (waiting.Contains(message)) return;
        waiting.Enqueue(message);
        if (waiting.Count == 1) CoroutineRunner.RunCoroutine(ShowAll());
    }

    private IEnumerator ShowAll()
    {
        while (waiting.Count > 0)
        {
            var (text, isCelebrated) = waiting.Peek();
            // Good news neither covers other good news nor the game's name.
            if (isCelebrated) yield return Wait.Until(static () => !MenuManager.isSplashScreen && Dialog.CurrentDialog is null);
            label.Text = text;
            screen.Show();
            if (isCelebrated) DoConfetti();
            yield return Wait.Seconds(Seconds);
            screen.Hide();
            yield return Wait.Seconds(Pause);
            waiting.Dequeue();
        }
    }

    private void DoConfetti()
    {
        SimpleSoundManager.Play(CommonSounds.FIREWORK);
        foreach (var pieces in confetti) pieces.Play();
    }
}

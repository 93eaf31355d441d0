using System.Collections;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Shell;

/// <summary>Tells the player something in passing, such as an achievement, and goes away by itself. What comes meanwhile has its turn afterwards.</summary>
public sealed class NotificationBanner : Component
{
    private const float Seconds = 3f;
    private const float Pause = 0.4f;

    private readonly List<(string Text, object? Cause)> waiting = [];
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

    /// <summary>The text comes as data. Anything beside it makes a celebration of it; a goal, for as long as it waits to be claimed.</summary>
    private void OnShowBanner(Notification note)
    {
        var message = ((string)note.data!, note.otherData);
        // Who tries the same thing again is told once.
        if (waiting.Contains(message)) return;
        waiting.Add(message);
        if (waiting.Count == 1) CoroutineRunner.RunCoroutine(ShowAll());
    }

    private IEnumerator ShowAll()
    {
        while (waiting.Count > 0)
        {
            // Good news neither covers other good news nor the game's name. Everything else goes before it meanwhile.
            var isFree = !MenuManager.isSplashScreen && Dialog.CurrentDialog is null;
            var next = waiting.FindIndex(message => message.Cause is null || isFree);
            if (next < 0)
            {
                yield return null;
                continue;
            }

            var (text, cause) = waiting[next];
            if (cause is not AchievementData { isClaimed: true })
            {
                label.Text = text;
                screen.Show();
                if (cause is not null) DoConfetti();
                yield return Wait.Seconds(Seconds);
                screen.Hide();
                yield return Wait.Seconds(Pause);
            }

            waiting.Remove((text, cause));
        }
    }

    private void DoConfetti()
    {
        SimpleSoundManager.Play(CommonSounds.FIREWORK);
        foreach (var pieces in confetti) pieces.Play();
    }
}

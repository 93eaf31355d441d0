using System.Collections;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Shell;

/// <summary>Tells the player something in passing, such as an achievement, and goes away by itself. What comes meanwhile has its turn afterwards.</summary>
public sealed class NotificationBanner : Component
{
    private const float Seconds = 3f;
    private const float SecondsAtLeast = 1.5f;
    private const float SignsReadPerSecond = 18f;
    private const float Pause = 0.4f;

    // Heights: under the beam, on the near rail of the table (under its beam hang the signs of rounds and cards), below the title of a menu, at the
    // foot of a window, over the deck in the book, and out of sight.
    private const float UnderBeam = 276f;
    private const float OnRail = -143f;
    private const float BelowTitle = 180f;
    private const float AtFoot = -336f;
    private const float AboveDeck = -204f;
    private const float Away = 450f;

    /// <summary>How far right of the middle it lies on the rail, or it would cover the own dealer's button.</summary>
    private const float BesideButton = 48f;

    /// <summary>The narrower the screen, the nearer the own hand with its name comes to the middle.</summary>
    private const float BesideOwnHand = 220f;

    private readonly List<(string Text, bool IsCelebrated, Func<bool> IsOutdated)> waiting = [];
    private ScreenBase screen = null!;

    /// <summary>When the text that is shown was said last.</summary>
    private double saidAt;

    public UiLabel label { get; set; } = null!;

    /// <summary>The paper with the text.</summary>
    public UIElementTransition note { get; set; } = null!;

    /// <summary>Flies up on both sides when there is something to celebrate.</summary>
    public UiParticles[] confetti { get; set; } = [];

    private static bool IsAtTable => GameController.InstanceIfAny is { pokerTable: not null };

    /// <summary>News must not lie on the name of what the player looks at.</summary>
    private static float Height
    {
        get
        {
            var isInMenu = MenuManager.IsInMainMenu && StateManager.InstanceIfAny is { NumStates: > 1 };
            return Dialog.CurrentDialog switch
            {
                CardsViewerDialog { deckStrip.screenView.IsUp: true } => AboveDeck,
                not null => AtFoot,
                _ => IsAtTable ? OnRail : isInMenu ? BelowTitle : UnderBeam,
            };
        }
    }

    /// <summary>Tells the player something that needs no answer. At the table a box would cover the own turn.</summary>
    /// <param name="textKey">By key, or ready to be shown.</param>
    /// <param name="isOutdated">When it is no longer true. Then it goes at once.</param>
    public static void Say(string textKey, Func<bool>? isOutdated = null) =>
        NotificationCenter.Post(NotificationType.ShowNotificationBanner, World.Current.Localisation.Get(textKey), isOutdated);

    protected override void OnCreate()
    {
        screen = Object.Require<ScreenBase>();
        this.Hear(NotificationType.ShowNotificationBanner, OnShowBanner);
    }

    private void OnShowBanner(Notification note)
    {
        var text = (string?)note.data ?? label.Text;
        // Who tries the same thing again is told once, until a while after the last time.
        if (label.Text == text) saidAt = World.Clock.Time;
        if (waiting.Exists(message => message.Text == text && !message.IsOutdated())) return;
        var isCelebrated = note.otherData is not (null or Func<bool>);
        Func<bool> isOutdated = note.otherData switch
        {
            AchievementData goal => () => goal.isClaimed,
            Func<bool> given => given,
            _ => static () => false,
        };
        // Advice for a table is of no use to somebody who has left it. A goal still waits to be claimed.
        var isForTable = IsAtTable && !isCelebrated;
        waiting.Add((text, isCelebrated, () => isOutdated() || (isForTable && !IsAtTable)));
        if (waiting.Count == 1) CoroutineRunner.RunCoroutine(ShowAll());
    }

    private IEnumerator ShowAll()
    {
        while (HasMoreToSay())
        {
            // Good news neither covers other good news nor the game's name. Everything else goes before it meanwhile.
            var isFree = !MenuManager.isSplashScreen && Dialog.CurrentDialog is null && !MenuManager.HasMoreToTell;
            // A new level fills the screen down to its button.
            var isBlocked = GameController.IsDark || Dialog.CurrentDialog?.Object.Get<LevelUpDialog>() is not null;
            var next = isBlocked ? -1 : waiting.FindIndex(candidate => !candidate.IsCelebrated || isFree);
            if (next < 0)
            {
                yield return null;
                continue;
            }

            var message = waiting[next];
            label.Text = message.Text;
            FindPlace();
            screen.Show();
            if (message.IsCelebrated) DoConfetti();
            var (height, shown) = (Height, saidAt = World.Clock.Time);
            var timeToRead = MathF.Max(Seconds, message.Text.Length / SignsReadPerSecond);
            // When a window or a menu goes or comes meanwhile, it would lie on buttons or on a name.
            yield return Wait.Until(() => World.Clock.Time - saidAt >= timeToRead || Height != height || message.IsOutdated());
            var isRead = World.Clock.Time - shown >= SecondsAtLeast;
            screen.Hide();
            yield return Wait.Seconds(Pause);
            // Too soon: it comes again where it lies on nothing.
            if (isRead) waiting.Remove(message);
        }
    }

    private bool HasMoreToSay()
    {
        waiting.RemoveAll(static message => message.IsOutdated());
        return waiting.Count > 0;
    }

    private void FindPlace()
    {
        var x = Height == OnRail ? BesideButton + BesideOwnHand * (1f - ScaleToFitOnDifferentAspectRatios.SmallerAspectRatioScaleFactor) : 0f;
        note.hiddenPosition = note.Object.LocalPosition = new(x, MathF.CopySign(Away, Height), 0f);
        note.OverrideOriginalLocalPos(new(x, Height, 0f));
    }

    private void DoConfetti()
    {
        SimpleSoundManager.Play(CommonSounds.FIREWORK);
        foreach (var pieces in confetti) pieces.Play();
    }
}

using System.Collections;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Shell;

/// <summary>Shows short messages, such as a new achievement, one after the other. Each disappears by itself.</summary>
public sealed class NotificationBanner : Component
{
    private const float Seconds = 3f;
    private const float SecondsAtLeast = 1.5f;
    private const float SignsReadPerSecond = 18f;
    private const float Pause = 0.4f;

    // The banner's six vertical positions: in the main menu, at a table, in other menus, in dialogs, in the collection book, and hidden.
    private const float UnderBeam = 276f;
    private const float OnRail = -143f;
    private const float BelowTitle = 180f;
    private const float AtFoot = -336f;
    private const float AboveDeck = -204f;
    private const float Away = 450f;

    /// <summary>How far the banner is moved to the right at a table. In the middle it would cover the local player's dealer button.</summary>
    private const float BesideButton = 48f;

    /// <summary>On narrow screens, the banner moves right by a part of this distance, to stay beside the local player's cards.</summary>
    private const float BesideOwnHand = 220f;

    private readonly List<(string Text, bool IsCelebrated, Func<bool> IsOutdated)> waiting = [];
    private ScreenBase screen = null!;

    /// <summary>When the present message was shown, or was requested again.</summary>
    private double saidAt;

    public UiLabel label { get; set; } = null!;

    /// <summary>The sheet of paper with the message.</summary>
    public UIElementTransition note { get; set; } = null!;

    /// <summary>The confetti for messages that celebrate something.</summary>
    public UiParticles[] confetti { get; set; } = [];

    private static bool IsAtTable => GameController.InstanceIfAny is { pokerTable: not null };

    /// <summary>The vertical position at which the banner covers no title and no buttons.</summary>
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

    /// <summary>Shows a message that needs no answer. Unlike a message box, the banner doesn't interrupt the player's turn.</summary>
    /// <param name="textKey">The text key, or the translated text.</param>
    /// <param name="isOutdated">Returns whether the message is outdated. Then it disappears at once.</param>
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
        // A message that is shown already isn't queued again, but stays longer.
        if (label.Text == text) saidAt = World.Clock.Time;
        if (waiting.Exists(message => message.Text == text && !message.IsOutdated())) return;
        var isCelebrated = note.otherData is not (null or Func<bool>);
        Func<bool> isOutdated = note.otherData switch
        {
            AchievementData goal => () => goal.isClaimed,
            Func<bool> given => given,
            _ => static () => false,
        };
        // A message about a table is outdated once the player has left it. An achievement isn't: its reward can still be claimed.
        var isForTable = IsAtTable && !isCelebrated;
        waiting.Add((text, isCelebrated, () => isOutdated() || (isForTable && !IsAtTable)));
        if (waiting.Count == 1) CoroutineRunner.RunCoroutine(ShowAll());
    }

    private IEnumerator ShowAll()
    {
        while (HasMoreToSay())
        {
            // Only celebrations wait until the splash screen and all dialogs are closed.
            var isFree = !MenuManager.isSplashScreen && Dialog.CurrentDialog is null && !MenuManager.HasMoreToTell;
            // The dialog for a new level leaves no space for the banner.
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
            // Hide the banner early if the next screen needs it at another height, so that it covers no title or buttons.
            yield return Wait.Until(() => World.Clock.Time - saidAt >= timeToRead || Height != height || message.IsOutdated());
            var isRead = World.Clock.Time - shown >= SecondsAtLeast;
            screen.Hide();
            yield return Wait.Seconds(Pause);
            // Keep a message that was hidden before it could be read: it is shown again.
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

using System.Collections;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Shell;

/// <summary>Tells the player something in passing, such as an achievement, and goes away by itself. What comes meanwhile has its turn afterwards.</summary>
public sealed class NotificationBanner : Component
{
    private const float Seconds = 3f;
    private const float SecondsAtLeast = 1.5f;
    private const float Pause = 0.4f;

    // Heights: under the beam, on the near rail of the table (under its beam hang the signs of rounds and cards), below the title of a menu, at the
    // foot of a window, over the deck in the book, and out of sight.
    private const float UnderBeam = 276f;
    private const float OnRail = -178f;
    private const float BelowTitle = 180f;
    private const float AtFoot = -300f;
    private const float AboveDeck = -204f;
    private const float Away = 450f;

    /// <summary>The narrower the screen, the nearer the own hand with its name comes to the middle.</summary>
    private const float BesideOwnHand = 220f;

    private readonly List<(string Text, object? Cause, bool IsOfTable)> waiting = [];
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
    public static void Say(string textKey) => NotificationCenter.Post(NotificationType.ShowNotificationBanner, World.Current.Localisation.Get(textKey));

    protected override void OnCreate()
    {
        screen = Object.Require<ScreenBase>();
        this.Hear(NotificationType.ShowNotificationBanner, OnShowBanner);
    }

    /// <summary>The text comes as data. Anything beside it makes a celebration of it; a goal, for as long as it waits to be claimed.</summary>
    private void OnShowBanner(Notification note)
    {
        var message = ((string)note.data!, note.otherData, IsAtTable);
        // Who tries the same thing again is told once, until a while after the last time.
        if (label.Text == message.Item1) saidAt = World.Clock.Time;
        if (waiting.Contains(message)) return;
        waiting.Add(message);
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
            var next = isBlocked ? -1 : waiting.FindIndex(candidate => candidate.Cause is null || isFree);
            if (next < 0)
            {
                yield return null;
                continue;
            }

            var message = waiting[next];
            var (text, cause, _) = message;
            if (cause is not AchievementData { isClaimed: true })
            {
                label.Text = text;
                FindPlace();
                screen.Show();
                if (cause is not null) DoConfetti();
                var (height, shown) = (Height, saidAt = World.Clock.Time);
                // When a window or a menu goes or comes meanwhile, it would lie on buttons or on a name.
                yield return Wait.Until(() => World.Clock.Time - saidAt >= Seconds || Height != height);
                var isRead = World.Clock.Time - shown >= SecondsAtLeast;
                screen.Hide();
                yield return Wait.Seconds(Pause);
                // Too soon: it comes again where it lies on nothing.
                if (!isRead) continue;
            }

            waiting.Remove(message);
        }
    }

    /// <summary>Advice for a table is of no use to somebody who has left it. A goal still waits to be claimed.</summary>
    private bool HasMoreToSay()
    {
        if (!IsAtTable) waiting.RemoveAll(static message => message is { IsOfTable: true, Cause: null });
        return waiting.Count > 0;
    }

    private void FindPlace()
    {
        var x = Height == OnRail ? BesideOwnHand * (1f - ScaleToFitOnDifferentAspectRatios.SmallerAspectRatioScaleFactor) : 0f;
        note.hiddenPosition = note.Object.LocalPosition = new(x, MathF.CopySign(Away, Height), 0f);
        note.OverrideOriginalLocalPos(new(x, Height, 0f));
    }

    private void DoConfetti()
    {
        SimpleSoundManager.Play(CommonSounds.FIREWORK);
        foreach (var pieces in confetti) pieces.Play();
    }
}

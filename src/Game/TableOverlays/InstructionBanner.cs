using System.Collections;
using System.Numerics;
using Faceoff.Engine.Input;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.TableOverlays;

/// <summary>
/// The banner that hangs above the table and says what is going on while a card or ability is used, or while somebody looks at cards. It stays until it is
/// hidden by code, and shows how much time is left for the turn.
/// </summary>
public sealed class InstructionBanner : Component
{
    private const float GrowTime = 0.2f;

    /// <summary>How much wider the banner is than its time bar.</summary>
    private const float Groove = 58f;

    /// <summary>The greatest width of a text that the player needs for a choice. Other texts get <see cref="BetweenFaces"/>, to hide no hero.</summary>
    private const float LongestLine = 560f;
    private const float BetweenFaces = 380f;

    /// <summary>How much larger the banner is than its text.</summary>
    private static readonly Vector2 Rim = new(110f, 69f);

    /// <summary>How far a tall banner can be moved up, so that it doesn't hide the bets.</summary>
    private const float HighestLift = 34f;

    /// <summary>The texts that the banner shows next, in this order.</summary>
    private readonly List<Instruction> waiting = [];

    /// <summary>The text that the banner shows; null when the text is no longer needed.</summary>
    private Instruction? current;
    private double startTime;
    private bool showCloseButton;
    private bool isLeaving;

    /// <summary>Whether this banner is hidden while another one announces a betting round.</summary>
    private bool hasMadeRoom;
    private Routine? growing;

    public UiLabel label { get; set; } = null!;

    public UiButton closeButton { get; set; } = null!;

    /// <summary>Says that a cancelled card isn't given back.</summary>
    public UiLabel forfeit { get; set; } = null!;

    /// <summary>The picture of the banner, which hangs by its upper edge.</summary>
    public UiSprite bannerSprite { get; set; } = null!;

    /// <summary>A banner taller than this is moved up, so that it doesn't hide the bets.</summary>
    public float HeightAboveBets { get; set; }

    /// <summary>Follows the banner's left edge, and holds the time bar.</summary>
    public SceneObject leftEdge { get; set; } = null!;

    /// <summary>Follows the banner's right edge, and holds the close button.</summary>
    public SceneObject rightEdge { get; set; } = null!;

    /// <summary>The bar that shows how much time is left for the turn.</summary>
    public UiSprite timerSprite { get; set; } = null!;

    public bool IsCloseButtonVisible => closeButton.Object.IsActiveInHierarchy;

    /// <summary>Whether the card or ability can be cancelled without a loss, and so also by Escape or a click elsewhere.</summary>
    public bool IsFreeToClose => IsCloseButtonVisible && !HeroBaseAbility.IsOwnAtWork && !ActionCard.IsOwnSpent;

    /// <summary>Whether any part of the banner is visible.</summary>
    public bool IsUp => screen.CurrentState != TransitionStatus.Hidden;

    private ScreenBase screen => field ??= Object.Require<ScreenBase>();

    private double TimeSeen => Clock.Time - startTime;

    private bool IsRead => current is null || TimeSeen >= current.TimeToRead;

    /// <summary>Cancels the card or ability that the banner explains, unless the local player's turn is over.</summary>
    public void OnCancelButtonClickMsg()
    {
        Leave();
        if (GameController.Instance.IsLocalPlayerPlaying) NotificationCenter.Post(NotificationType.CancelledAction);
    }

    /// <summary>Hides the instruction banner at once, and forgets its next texts.</summary>
    public void Leave()
    {
        Forget();
        screen.Hide();
    }

    /// <summary>Waits until there was time to read all texts of the banner.</summary>
    public IEnumerator LetBeRead()
    {
        yield return Wait.Until(() => !screen.IsUp || (IsRead && waiting.Count == 0));
    }

    /// <summary>Hides the instruction banner, once there was time to read it, to make room for the one that announces a betting round.</summary>
    public IEnumerator MakeRoom()
    {
        hasMadeRoom = true;
        while (!IsRead) yield return null;
        if (current is not null && !isLeaving && waiting.Count == 0) waiting.Add(current with { IsToPlayer = false });
        current = null;
        screen.Hide();
        while (IsUp) yield return null;
    }

    /// <summary>Shows this banner again, if still needed, after a betting round was announced.</summary>
    public void ComeBack()
    {
        hasMadeRoom = false;
        GoOn();
    }

    protected override void OnCreate()
    {
        this.Hear(NotificationType.ShowInstruction, note => Show(note, withCloseButton: true));
        this.Hear(NotificationType.ShowInstructionNoCloseButton, note => Show(note, withCloseButton: false));
        this.Hear(NotificationType.ReShowInstruction, note => Show(note, showCloseButton));
        this.Hear(NotificationType.DisableInstructionCloseButton, _ => OfferCloseButton(false));
        this.Hear(NotificationType.HideInstruction, note => Hide(onceRead: note.data is true));
        this.Hear(NotificationType.PlayerWon, _ => EndHand());
        this.Hear(NotificationType.KillTable, _ => Clear());
    }

    protected override void OnUpdate()
    {
        GoOn();
        closeButton.KeyRole = IsFreeToClose ? KeyRole.Close : KeyRole.None;
        forfeit.Key = IsCloseButtonVisible && !IsFreeToClose ? "instructionBanner.forfeit" : "";
    }

    /// <summary>Adapts the time bar to the turn's remaining time and the banner's width.</summary>
    protected override void OnLateUpdate()
    {
        var clock = GameController.Instance is { pokerTable: not null } game ? game.CurrentPlayerAvatar.turnClock.ring : null;
        timerSprite.Enabled = clock is { IsRunning: true };
        if (timerSprite.Enabled) timerSprite.Width = (bannerSprite.Width - Groove) * clock!.FillAmount;
    }

    private void Show(Notification note, bool withCloseButton)
    {
        OfferCloseButton(withCloseButton);
        waiting.RemoveAll(static instruction => !instruction.IsToPlayer);
        waiting.Add(new(note.data as string ?? label.Text, withCloseButton, IsToPlayer: note.otherData is true));
        isLeaving = false;
        GoOn();
    }

    /// <summary>Shows the banner's next text. If there is none, hides the banner when its last text has been there for long enough.</summary>
    private void GoOn()
    {
        if (waiting.Count > 0)
        {
            if (hasMadeRoom || !IsRead) return;
            (current, startTime) = (waiting[0], Clock.Time);
            waiting.RemoveAt(0);
            (label.Width, label.FontSize, label.LineSpacing) = current.IsLong ? (LongestLine, 27f, 9f) : (BetweenFaces, 24f, 4f);
            SetText(current.Text);
            screen.Show();
        }
        else if (isLeaving && (current is null || TimeSeen >= current.TimeAlone))
        {
            Leave();
        }
    }

    private void Clear()
    {
        Forget();
        hasMadeRoom = false;
        screen.InstantHide();
    }

    private void Forget()
    {
        waiting.Clear();
        (current, isLeaving) = (null, false);
    }

    /// <summary>When a hand is won, keeps the banner's current text for a moment, and drops the texts that were to come next.</summary>
    private void EndHand()
    {
        waiting.Clear();
        if (current is not null) current = current with { IsToPlayer = false };
        isLeaving = true;
    }

    private void SetText(string text)
    {
        label.Text = text;
        var (from, to) = (bannerSprite.Size, label.PrintedSize + Rim);
        growing?.Stop();
        if (screen.CurrentState == TransitionStatus.Hidden) Grow(1f);
        else growing = StartRoutine(Motion.ValueTo(0f, 1f, GrowTime, Grow, MyTween.Ease.InOutSine));

        void Grow(float part)
        {
            var size = bannerSprite.Size = Vector2.Lerp(from, to, part);
            var lift = Math.Clamp(size.Y - HeightAboveBets, 0f, HighestLift);
            bannerSprite.Object.LocalPosition = new(0f, lift, 0f);
            leftEdge.LocalPosition = new(-size.X / 2f, lift, 0f);
            rightEdge.LocalPosition = new(size.X / 2f, lift, 0f);
            timerSprite.Object.LocalPosition = new(Groove / 2f, 31f - size.Y, 0f);
            label.Object.LocalPosition = new(0f, lift + 16f - (size.Y / 2f), 0f);
            // Fade the text in as the banner grows to the size that the text needs.
            label.Alpha = 1f - (MathF.Max(to.X - size.X, to.Y - size.Y) / Groove);
        }
    }

    private void OfferCloseButton(bool isOffered)
    {
        showCloseButton = isOffered;
        closeButton.Object.IsActive = isOffered && !FTUEManager.IsInTutorial;
    }

    /// <param name="onceRead">Whether to hide the banner only after all its texts could be read.</param>
    private void Hide(bool onceRead)
    {
        isLeaving = true;
        if (!onceRead)
        {
            waiting.RemoveAll(static instruction => !instruction.IsToPlayer);
            if (current is { IsToPlayer: false }) current = null;
        }

        GoOn();
    }

    /// <param name="IsLong">Whether the text may be so wide that it covers heroes, because the player needs it for a choice.</param>
    /// <param name="IsToPlayer">Whether the text says what others do to the local player.</param>
    private sealed record Instruction(string Text, bool IsLong, bool IsToPlayer)
    {
        private const float MIN_APPEARANCE_TIME = 3f;
        private const float TimeToGlance = 1f;
        private const float TimePerWord = 0.25f;

        /// <summary>The least time for which this text is shown if another text is waiting, in seconds.</summary>
        public float TimeToRead => IsToPlayer ? TimePerWord * Text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries).Length : TimeToGlance;

        /// <summary>The least time for which this text is shown if no other text is waiting, in seconds.</summary>
        public float TimeAlone => MathF.Max(TimeToRead, MIN_APPEARANCE_TIME);
    }
}

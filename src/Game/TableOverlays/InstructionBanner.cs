using System.Collections;
using System.Numerics;
using Faceoff.Engine.Input;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.TableOverlays;

/// <summary>
/// The board under the beam that says what is going on while a card or ability is at work, or somebody's cards are looked at. It hangs there
/// until it is taken down, and shows how much time the turn has left.
/// </summary>
public sealed class InstructionBanner : Component
{
    private const float GrowTime = 0.2f;

    /// <summary>How much shorter than the board its groove for the time is.</summary>
    private const float Groove = 58f;

    /// <summary>Whoever chooses something reads a long line before a blurred table. Whoever watches wants to see the faces on both sides of the board.</summary>
    private const float LongestLine = 560f;
    private const float BetweenFaces = 380f;

    /// <summary>How much larger the board is than the words on it.</summary>
    private static readonly Vector2 Rim = new(110f, 69f);

    /// <summary>How far the board can be pulled up before the beam.</summary>
    private const float HighestLift = 34f;

    /// <summary>What is done to the player, and behind that the latest of all else.</summary>
    private readonly List<Instruction> waiting = [];

    /// <summary>What stands there; none if nobody needs it any longer.</summary>
    private Instruction? current;
    private double startTime;
    private bool showCloseButton;
    private bool isLeaving;

    /// <summary>It is the turn of the sign of a round, which hangs from the same beam.</summary>
    private bool hasMadeRoom;
    private Routine? growing;

    public UiLabel label { get; set; } = null!;

    public UiButton closeButton { get; set; } = null!;

    /// <summary>Says beside the button that nothing is given back.</summary>
    public UiLabel forfeit { get; set; } = null!;

    /// <summary>The board. It hangs by its upper edge.</summary>
    public UiSprite bannerSprite { get; set; } = null!;

    /// <summary>How high it may be where it hangs. A higher one is pulled up, or it hides what others bet.</summary>
    public float HeightAboveBets { get; set; }

    /// <summary>What keeps to the left edge of the board.</summary>
    public SceneObject leftEdge { get; set; } = null!;

    /// <summary>What keeps to the right edge of the board.</summary>
    public SceneObject rightEdge { get; set; } = null!;

    /// <summary>Grows shorter with the time of the turn.</summary>
    public UiSprite timerSprite { get; set; } = null!;

    public bool IsCloseButtonVisible => closeButton.Object.IsActiveInHierarchy;

    /// <summary>Calling it off costs nothing, and may happen in passing. What is paid for ends by its button alone.</summary>
    public bool IsFreeToClose => IsCloseButtonVisible && !HeroBaseAbility.IsOwnAtWork && !ActionCard.IsOwnSpent;

    /// <summary>There is something of it to be seen.</summary>
    public bool IsUp => screen.CurrentState != TransitionStatus.Hidden;

    private ScreenBase screen => field ??= Object.Require<ScreenBase>();

    private double TimeSeen => Clock.Time - startTime;

    private bool IsRead => current is null || TimeSeen >= current.TimeToRead;

    /// <summary>Calls off whatever the board is about. When the turn is over, that is somebody else's by now.</summary>
    public void OnCancelButtonClickMsg()
    {
        Leave();
        if (GameController.Instance.IsLocalPlayerPlaying) NotificationCenter.Post(NotificationType.CancelledAction);
    }

    /// <summary>Goes at once, with all that it has yet to say.</summary>
    public void Leave()
    {
        Forget();
        screen.Hide();
    }

    /// <summary>Waits until there was time for all that it has to say.</summary>
    public IEnumerator LetBeRead()
    {
        yield return Wait.Until(() => !screen.IsUp || (IsRead && waiting.Count == 0));
    }

    /// <summary>Goes when there was time to read it. What it has yet to say, or still asks, comes after the sign.</summary>
    public IEnumerator MakeRoom()
    {
        hasMadeRoom = true;
        while (!IsRead) yield return null;
        if (current is not null && !isLeaving && waiting.Count == 0) waiting.Add(current with { IsToPlayer = false });
        current = null;
        screen.Hide();
        while (IsUp) yield return null;
    }

    /// <summary>The sign has gone: it is the board's turn again.</summary>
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

    /// <summary>The board has grown or shrunk by now, and its bar goes with it.</summary>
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

    /// <summary>Has the next text come, or the board go, when the last text has been there for long enough.</summary>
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

    /// <summary>Whoever has won is the last word of a hand: there is time for a glance at what stands there, and nothing else comes.</summary>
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
            // Nothing is written over the edge of a board that has still to grow.
            label.Alpha = 1f - (MathF.Max(to.X - size.X, to.Y - size.Y) / Groove);
        }
    }

    private void OfferCloseButton(bool isOffered)
    {
        showCloseButton = isOffered;
        closeButton.Object.IsActive = isOffered && !FTUEManager.IsInTutorial;
    }

    /// <param name="onceRead">Otherwise it has been answered or called off. What is done to the player is still to be read.</param>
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

    /// <param name="IsLong">Somebody reads it to choose something.</param>
    /// <param name="IsToPlayer">It tells the player what others do to him or her.</param>
    private sealed record Instruction(string Text, bool IsLong, bool IsToPlayer)
    {
        private const float MIN_APPEARANCE_TIME = 3f;
        private const float TimeToGlance = 1f;
        private const float TimePerWord = 0.25f;

        /// <summary>For so long it stands, even if the next has come meanwhile.</summary>
        public float TimeToRead => IsToPlayer ? TimePerWord * Text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries).Length : TimeToGlance;

        /// <summary>For so long it stands if nothing comes after it.</summary>
        public float TimeAlone => MathF.Max(TimeToRead, MIN_APPEARANCE_TIME);
    }
}

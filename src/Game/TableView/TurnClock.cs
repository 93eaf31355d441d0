using System.Collections;
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.TableView;

/// <summary>
/// The clock of a seat's turn, a ring that runs out. It runs on every client; the master client's, which alone has consequences, runs a little
/// longer.
/// </summary>
public sealed class TurnClock : Component
{
    /// <summary>The master client gives each turn this much longer, so that the player's own clock comes first.</summary>
    public const float MasterClientGrace = 2f;

    private const float AlmostTimeUp = 5f;
    private const float LittleTime = 0.25f;

    private static readonly Color32 PlentyColor = Color32.Parse("8FD08A");
    private static readonly Color32 LittleColor = Color32.Parse("E57C4A");

    private float timeLeft;

    /// <summary>The time at which the ring is full; 0 before the first turn.</summary>
    private float maxTime;

    /// <summary>Extra time that the seat's player has asked for and not earned yet.</summary>
    private int secondsAsked;

    /// <summary>Extra time that the seat has earned in this turn, and nobody has asked for yet.</summary>
    private int secondsEarned;

    private LoopingSound? ticking;

    public UiSprite ring { get; set; } = null!;

    /// <summary>Lets the ring blink when little is left.</summary>
    public UiTweenAlpha blinking { get; set; } = null!;

    /// <summary>Lights up the name of whoever has the turn.</summary>
    public UiSprite nameHighlight { get; set; } = null!;

    /// <summary>The seconds left of the turn; 0 while there is none.</summary>
    public float TurnTimeLeft => Object.IsActive ? timeLeft : 0f;

    public bool IsTimeUp => maxTime > 0f && timeLeft <= 0f;

    private static float Grace => MultiplayerManager.Instance.IsMasterClient ? MasterClientGrace : 0f;

    /// <summary>Begins a turn.</summary>
    /// <param name="seconds">Its time.</param>
    /// <param name="isOwn">It is the local player's, whose machine trembles at half-time.</param>
    /// <param name="onTimeOut">Called when the time is up.</param>
    public void Begin(float seconds, bool isOwn, Action onTimeOut)
    {
        // A countdown that still runs ends with the ring.
        Object.IsActive = false;
        Object.IsActive = nameHighlight.Object.IsActive = true;
        ring.FillAmount = 1f;
        Blink(false);
        maxTime = timeLeft = seconds + Grace;
        secondsEarned = 0;
        if (!FTUEManager.IsInTutorial) StartRoutine(CountDown(isOwn, onTimeOut));
    }

    public void End() => Object.IsActive = nameHighlight.Object.IsActive = false;

    /// <summary>The seat's player asks for more time, perhaps before it is seen here what for.</summary>
    public void Ask(int seconds)
    {
        secondsAsked += seconds;
        GiveEarnedTime();
    }

    /// <summary>The seat has used something that takes time, or, with less than none, has called it off.</summary>
    public void Earn(int seconds)
    {
        secondsEarned += seconds;
        GiveEarnedTime();
    }

    /// <summary>Gives the turn more time. The ring is full again.</summary>
    public void AddExtraTime(float seconds) => maxTime = timeLeft += seconds;

    /// <summary>How much more time it would take to leave the player so many seconds. The turn may be up already.</summary>
    public float TimeShortOf(float seconds) => seconds + Grace - timeLeft;

    public void TryStopAlmostTimeUpSound()
    {
        ticking?.Dispose();
        ticking = null;
    }

    private IEnumerator CountDown(bool isOwn, Action onTimeOut)
    {
        while (true)
        {
            yield return RunDown(isOwn);
            SimpleSoundManager.Play(CommonSounds.TIME_UP);
            onTimeOut();
            // What the player's card still did then may leave time for a decision.
            while (timeLeft <= 0f) yield return null;
        }
    }

    private IEnumerator RunDown(bool isOwn)
    {
        var hasVibrated = !isOwn;
        try
        {
            while (true)
            {
                var part = Math.Min(timeLeft, maxTime) / maxTime;
                ring.FillAmount = part;
                if (!hasVibrated && part <= 0.5f)
                {
                    hasVibrated = true;
                    World.Machine.Vibrate();
                }

                Blink(part < LittleTime);
                timeLeft -= Clock.UnscaledDelta;
                if (timeLeft > AlmostTimeUp) TryStopAlmostTimeUpSound();
                else if (timeLeft < AlmostTimeUp) ticking ??= new(CommonSounds.ALMOST_TIME_UP, fadeOut: 0f);
                if (timeLeft <= 0f) break;
                yield return null;
            }
        }
        finally
        {
            TryStopAlmostTimeUpSound();
        }
    }

    private void GiveEarnedTime()
    {
        var seconds = Math.Min(secondsAsked, secondsEarned);
        if (seconds <= 0) return;
        secondsAsked -= seconds;
        secondsEarned -= seconds;
        AddExtraTime(seconds);
    }

    private void Blink(bool isBlinking)
    {
        blinking.Enabled = isBlinking;
        ring.Color = (isBlinking ? LittleColor : PlentyColor).WithAlpha(isBlinking ? ring.Alpha : 1f);
    }
}

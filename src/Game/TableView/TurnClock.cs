using System.Collections;
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.TableView;

/// <summary>The clock of a seat's turn, shown as a ring that runs out. It runs on every client, but only the master client's leads to a time-out.</summary>
public sealed class TurnClock : Component
{
    /// <summary>The seconds by which each turn is longer on the master client, so that the player's own clock runs out first.</summary>
    public const float MasterClientGrace = 2f;

    private const float AlmostTimeUp = 5f;
    private const float LittleTime = 0.25f;

    private static readonly Color32 PlentyColor = Color32.Parse("8FD08A");
    private static readonly Color32 LittleColor = Color32.Parse("E57C4A");

    private float timeLeft;

    /// <summary>Seconds that the clock's full ring stands for; 0 before the first turn.</summary>
    private float maxTime;

    /// <summary>Extra seconds that the player's client has requested for a card, an ability or dice, but that are not added yet.</summary>
    private int secondsAsked;

    /// <summary>Extra seconds that used cards, abilities and dice have earned, but that the player's client has not requested yet.</summary>
    private int secondsEarned;

    private LoopingSound? ticking;

    public UiSprite ring { get; set; } = null!;

    /// <summary>Makes the ring blink when little time is left.</summary>
    public UiTweenAlpha blinking { get; set; } = null!;

    /// <summary>The highlight on the name of the player on turn.</summary>
    public UiSprite nameHighlight { get; set; } = null!;

    /// <summary>The seconds left of the turn; 0 while there is none.</summary>
    public float TurnTimeLeft => Object.IsActive ? timeLeft : 0f;

    public bool IsTimeUp => maxTime > 0f && timeLeft <= 0f;

    private static float Grace => MultiplayerManager.Instance.IsMasterClient ? MasterClientGrace : 0f;

    /// <summary>Begins a turn.</summary>
    /// <param name="seconds">The seconds of the turn.</param>
    /// <param name="isOwn">Whether it is the local player's turn: then the device vibrates at half-time.</param>
    /// <param name="onTimeOut">Called when the time is up.</param>
    public void Begin(float seconds, bool isOwn, Action onTimeOut)
    {
        // Deactivating the ring stops a countdown that still runs.
        Object.IsActive = false;
        Object.IsActive = nameHighlight.Object.IsActive = true;
        ring.FillAmount = 1f;
        Blink(false);
        maxTime = timeLeft = seconds + Grace;
        secondsEarned = 0;
        if (!FTUEManager.IsInTutorial) StartRoutine(CountDown(isOwn, onTimeOut));
    }

    public void End() => Object.IsActive = nameHighlight.Object.IsActive = false;

    /// <summary>Notes the player's request for extra seconds. The clock adds them only after a card, an ability or dice has earned them.</summary>
    public void Ask(int seconds)
    {
        secondsAsked += seconds;
        GiveEarnedTime();
    }

    /// <summary>Notes extra time for a used card, ability or dice; negative if the card was cancelled.</summary>
    public void Earn(int seconds)
    {
        secondsEarned += seconds;
        GiveEarnedTime();
    }

    /// <summary>Adds time to the turn, and fills the ring again.</summary>
    public void AddExtraTime(float seconds) => maxTime = timeLeft += seconds;

    /// <summary>Returns how many seconds must be added so that the player has the given time left; negative if more than that is left.</summary>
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
            // Wait here, as a card in progress may still add time. If none does, the end of the turn stops this routine.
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

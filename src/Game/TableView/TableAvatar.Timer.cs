using System.Collections;
using Faceoff.Engine.Drawing;

namespace Faceoff.GameCore.TableView;

/// <content>The clock of the seat's turn. It runs on every client; the master client's, which alone has consequences, runs a little longer.</content>
public sealed partial class TableAvatar
{
    /// <summary>The master client gives each turn this much longer, so that the player's own clock comes first.</summary>
    public const float MasterClientGrace = 2f;

    private const float AlmostTimeUp = 5f;
    private const float LittleTime = 0.25f;

    private static readonly Color32 PlentyColor = Color32.Parse("8FD08A");
    private static readonly Color32 LittleColor = Color32.Parse("E57C4A");

    private float timeLeft;

    /// <summary>The time at which the ring is full; 0 before the seat's first turn.</summary>
    private float maxTime;

    private LoopingSound? ticking;

    /// <summary>The seconds left of the seat's turn; 0 while it has none.</summary>
    public float TurnTimeLeft => timerSprite.Object.IsActive ? timeLeft : 0f;

    public bool IsTimeUp => maxTime > 0f && timeLeft <= 0f;

    /// <summary>Begins the seat's turn.</summary>
    /// <param name="time">Seconds; what a table state has told of the turn counts instead, once.</param>
    /// <param name="onTimeOut">Called with the seat when the time is up.</param>
    public void StartTimer(float time, Action<int> onTimeOut)
    {
        NotificationCenter.Post(NotificationType.APlayerTurnStarted);
        ShowLastAction("");
        timeLeft = time;
        if (Player.timeLeftFromNetwork > 0f) (timeLeft, Player.timeLeftFromNetwork) = (Player.timeLeftFromNetwork, 0f);
        playerNameHighlight.Object.IsActive = true;
        // A countdown that still runs ends with the ring.
        timerSprite.Object.IsActive = false;
        timerSprite.Object.IsActive = true;
        timerSprite.FillAmount = 1f;
        Blink(false);
        if (MultiplayerManager.Instance.IsMasterClient) timeLeft += MasterClientGrace;
        maxTime = timeLeft;
        if (!FTUEManager.IsInTutorial) timerSprite.StartRoutine(CountDown(onTimeOut));
    }

    /// <summary>The seat's turn is over.</summary>
    public void CancelTimer()
    {
        HxDebug.LogSF("Canceling timer for avatar {0}", localSeatIndex);
        timerSprite.Object.IsActive = playerNameHighlight.Object.IsActive = false;
    }

    /// <summary>Gives the seat more time. The ring is full again.</summary>
    public void AddExtraTime(int seconds) => maxTime = timeLeft += seconds;

    /// <summary>Leaves the seat's turn at least so much time, even if it was up already.</summary>
    public void LeaveTime(float seconds)
    {
        if (MultiplayerManager.Instance.IsMasterClient) seconds += MasterClientGrace;
        if (timeLeft < seconds) maxTime = timeLeft = seconds;
    }

    public void TryStopAlmostTimeUpSound()
    {
        ticking?.Dispose();
        ticking = null;
    }

    private IEnumerator CountDown(Action<int> onTimeOut)
    {
        while (true)
        {
            yield return RunDown();
            SimpleSoundManager.Play(CommonSounds.TIME_UP);
            onTimeOut(localSeatIndex);
            if (GameController.Instance is { pokerTable: not null } game) game.CurrentPlayerAvatar.AppendToLog(World.Localisation.Get("timeUp"));
            // What the player's card still did then may leave time for a decision.
            while (timeLeft <= 0f) yield return null;
        }
    }

    private IEnumerator RunDown()
    {
        var hasVibrated = localSeatIndex != 0;
        try
        {
            while (true)
            {
                var part = Math.Min(timeLeft, maxTime) / maxTime;
                timerSprite.FillAmount = part;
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

    private void Blink(bool isBlinking)
    {
        timerTweenAlpha.Enabled = isBlinking;
        timerSprite.Color = (isBlinking ? LittleColor : PlentyColor).WithAlpha(isBlinking ? timerSprite.Alpha : 1f);
    }
}

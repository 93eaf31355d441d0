#pragma warning disable IDE0060 // Signatures first; the looks that need the parameters follow.
using System.Collections;
using Faceoff.Engine.Ui;
using Faceoff.Online.Protocol.Rooms;

namespace Faceoff.GameCore.TableView;

/// <summary>Shows one seat: who sits there, what he or she has, and whose turn it is.</summary>
public sealed partial class TableAvatar : Component
{
    private Routine? countdown;

    /// <summary>The seat as this player counts, himself or herself first.</summary>
    public int localSeatIndex;

    /// <summary>The moment of the real time at which the seat's latest turn ends or ended; 0 before the first.</summary>
    public float turnFinishTime;

    /// <summary>The seat's player as the room knows him or her; none for bots and without a room.</summary>
    public RoomPlayer? roomPlayer;

    public HeroAbilityButton abilityButton { get; set; } = null!;

    public CardsFan holeCardsFan { get; set; } = null!;

    /// <summary>The secret cards that the seat has laid down.</summary>
    public CardsFan deployedSecretCards { get; set; } = null!;

    public TableCustomDeckFactory tableCustomDeckFactory { get; set; } = null!;

    /// <summary>The seat's pile of action cards, made when it is first needed.</summary>
    public ITableCustomDeck tableCustomDeck { get; private set; } = null!;

    /// <summary>Where the dealer's button lies when the seat deals.</summary>
    public SceneObject dealerChipPosition { get; set; } = null!;

    /// <summary>What the seat's hand is called, at the end of a hand.</summary>
    public UiLabel handRankLabel { get; set; } = null!;

    /// <summary>The seat's hero; 255 for none.</summary>
    public byte HeroIndex { get; set; } = (byte)Hero.UNKNOWN;

    /// <summary>The hero's portrait, if there is one.</summary>
    public AlignBust? currentBust { get; set; }

    /// <summary>The seat's player has lost the connection.</summary>
    public bool IsDisconnected { get; set; }

    public bool IsInJail { get; private set; }

    public bool IsSittingOut { get; private set; }

    /// <summary>The dice of this seat's action cards have a bonus.</summary>
    public bool HasSpinPower { get; set; }

    /// <summary>What a bot thinks of its hand, for developers.</summary>
    public string aiHandDebugValue { get; set; } = "";

    /// <summary>The last face the seat's hero made.</summary>
    public string faceAnimation { get; private set; } = "";

    /// <summary>What the seat's hero last said.</summary>
    public int speechBubbleID { get; set; } = -1;

    /// <summary>The gesture that goes with it.</summary>
    public string speechBubbleAnimation { get; private set; } = "";

    public bool IsTimerRunning { get; set; }

    public bool IsEnabled { get; private set; } = true;

    public bool IsShownAsBusted { get; private set; }

    public bool IsWaitingForNewHand { get; private set; }

    public bool IsWatchingConnection { get; private set; }

    public bool IsTimeUp => turnFinishTime > 0 && turnFinishTime <= Clock.RealTime;

    public void ShowInJail(bool isInJail) => IsInJail = isInJail;

    public void PlayFaceAnimation(string animation) => faceAnimation = animation;

    public void ShowSpeechBubbleWithAnimation(string animationName) => speechBubbleAnimation = animationName;

    /// <summary>Begins the seat's turn.</summary>
    /// <param name="time">Seconds; what a table state has told of the turn counts instead, once.</param>
    /// <param name="onTimeOut">Called with the seat when the time is up.</param>
    public void StartTimer(float time, Action<int> onTimeOut)
    {
        NotificationCenter.Post(NotificationType.APlayerTurnStarted);
        var player = GameController.Instance.pokerTable![localSeatIndex];
        if (player.timeLeftFromNetwork > 0f) (time, player.timeLeftFromNetwork) = (player.timeLeftFromNetwork, 0f);
        if (MultiplayerManager.Instance.IsMasterClient) time += 2f;
        turnFinishTime = (float)Clock.RealTime + time;
        countdown?.Stop();
        IsTimerRunning = true;
        if (!FTUEManager.IsInTutorial) countdown = StartRoutine(CountDown(onTimeOut));
    }

    public void AddExtraTime(int seconds) => turnFinishTime += seconds;

    public void ChangeIcon(int icon) => GameController.Instance.pokerTable![localSeatIndex].IconIndex = icon;

    public void UpdateLevel()
    {
    }

    public void ShowSpeechBubbleWithAnimation(int speechBubbleID) => this.speechBubbleID = speechBubbleID;

    /// <summary>The seat's turn is over.</summary>
    public void CancelTimer()
    {
        countdown?.Stop();
        IsTimerRunning = false;
    }

    public void TryStopAlmostTimeUpSound()
    {
    }

    /// <summary>Clears the seat for a new hand.</summary>
    public void Reset()
    {
        tableCustomDeck ??= tableCustomDeckFactory.ProduceTableCustomDeck(localSeatIndex, GameConstants.MAXIMUM_ACTION_CARDS_IN_HAND);
        tableCustomDeck.SetLocalSeatIndex(localSeatIndex);
        CancelTimer();
        deployedSecretCards.Reset(showAnimation: false);
        handRankLabel.Text = "";
    }

    /// <summary>Shows the seat's player as he or she is now.</summary>
    public void UpdateAllVisuals(bool skipAnimation) => HeroIndex = GameController.Instance.pokerTable![localSeatIndex].heroIndex;

    public void SetEnabled(bool isEnabled) => IsEnabled = isEnabled;

    public void ShowAsBusted(bool isBusted)
    {
        SetEnabled(!isBusted);
        IsShownAsBusted = isBusted;
    }

    public void ShowWaitingForNewHand(bool isShowing)
    {
        IsWaitingForNewHand = isShowing;
        ShowAsBusted(false);
    }

    public void DestroyCurrentHeroBust()
    {
        currentBust?.Object.Destroy();
        currentBust = null;
    }

    public void StartCheckConnectionStatus() => IsWatchingConnection = true;

    public void StopCheckConnectionStatus() => IsWatchingConnection = false;

    /// <summary>Tells the log what the seat does.</summary>
    public void AppendToLog(string message) => NotificationCenter.Post(NotificationType.AppendToLog, $"{Object.Name}: {message}");

    public void SetIsSittingOut(bool isSittingOut) => IsSittingOut = isSittingOut;

    private IEnumerator CountDown(Action<int> onTimeOut)
    {
        while (!IsTimeUp) yield return null;
        onTimeOut(localSeatIndex);
    }
}

namespace Faceoff.GameCore.TableView;

/// <summary>Shows one seat: who sits there, what he or she has, and whose turn it is.</summary>
public sealed partial class TableAvatar : Component
{
    /// <summary>The seat as this player counts, himself or herself first.</summary>
    public int localSeatIndex;

    /// <summary>The moment of the real time at which the seat's latest turn ends or ended; 0 before the first.</summary>
    public float turnFinishTime;

    public HeroAbilityButton abilityButton { get; set; } = null!;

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

    public bool IsTimeUp => turnFinishTime > 0 && turnFinishTime <= Clock.RealTime;

    public void ShowInJail(bool isInJail) => IsInJail = isInJail;

    public void PlayFaceAnimation(string animation) => faceAnimation = animation;

    public void ShowSpeechBubbleWithAnimation(string animationName) => speechBubbleAnimation = animationName;

    /// <summary>The seat's turn is over.</summary>
    public void CancelTimer() => IsTimerRunning = false;

    public void SetIsSittingOut(bool isSittingOut) => IsSittingOut = isSittingOut;
}

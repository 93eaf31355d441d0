using System.Numerics;

namespace Faceoff.GameCore.TableView;

/// <content>Animations of a card in its place: it turns over, spins, wiggles, pulses, and lets the player look under a corner.</content>
public abstract partial class CardViewBase
{
    private const float GrownForTurn = 1.2f;
    private const float WiggleAngle = 10f;
    private const int WiggleLoops = 4;
    private const int RevsToChange = 12;

    /// <summary>
    /// How often an enlarged card turns while it changes into another. With more turns, the card would flash more than three times a second, which can cause
    /// epileptic fits.
    /// </summary>
    private const int RevsToChangeLarge = 2;

    private const float TimeToChange = 1.5f;
    private const float TimeToSeeChange = 1f;
    private const float Pulse = 1.1f;
    private const float PulseTime = 0.25f;
    private const float TimeToCoverPeeked = 0.5f;

    private static readonly Quaternion LeftEdge = Angles.ToRotation(new(0f, -90f, 0f));
    private static readonly Quaternion RightEdge = Angles.ToRotation(new(0f, 90f, 0f));

    private int scaleAnimId;
    private Vector3 originalScale;

    /// <summary>Whether the card is turning over and its other side is not visible yet.</summary>
    internal bool IsTurning { get; private set; }

    /// <summary>The sheet with a lifted corner that replaces the card while the player looks under it.</summary>
    public PageTurning? pageTurning { get; set; }

    /// <summary>Turns the card over.</summary>
    /// <param name="time">Seconds to turn the card over.</param>
    /// <param name="withScaleAnimation">Whether the card grows a little as it turns.</param>
    /// <param name="delay">Seconds until the card begins to turn. The sound is played at once.</param>
    /// <param name="onComplete">Called when the card has turned over.</param>
    public virtual void TurnCardOver(float time, bool withScaleAnimation = true, float delay = 0f, Action? onComplete = null)
    {
        SimpleSoundManager.Play(CommonSounds.CARD_FLIP);
        IsTurning = true;
        var (half, scale) = (time / 2f, Object.LocalScale);
        if (withScaleAnimation) MyTween.ScaleTo(this, scale * GrownForTurn, half, delay);
        After(delay, TurnAway);

        void TurnAway()
        {
            Object.LocalRotation = Quaternion.Identity;
            Turn(LeftEdge, half, MyTween.Ease.InSine, () =>
            {
                ShowOtherSide();
                Object.LocalRotation = RightEdge;
                if (withScaleAnimation) Shrink();
                Turn(Quaternion.Identity, half, MyTween.Ease.OutSine, onComplete);
            });
        }

        // Return to the size in the fan, which can be different for open and covered cards.
        void Shrink()
        {
            if (fan is { IsExpanded: false }) fan.Shrink(this, half);
            else MyTween.ScaleTo(this, scale, half);
        }
    }

    /// <summary>Stops all animations of the card. If it was turning over, its other side is shown at once.</summary>
    public void StopMoving()
    {
        StopRoutines();
        ShowOtherSide();
    }

    /// <summary>Spins the card about its upright axis.</summary>
    /// <param name="numberOfRevs">The number of turns.</param>
    /// <param name="time">The seconds for all turns together.</param>
    /// <param name="onComplete">Called after the last turn.</param>
    /// <param name="index">The number of turns already made.</param>
    /// <param name="onHalfTurns">Called after half of the turns.</param>
    public void SpinCardOnItself(int numberOfRevs, float time, Action? onComplete, int index = 0, Action? onHalfTurns = null)
    {
        if (index == numberOfRevs)
        {
            onComplete?.Invoke();
            return;
        }

        if (index == numberOfRevs / 2) onHalfTurns?.Invoke();
        TurnRound(
            time / numberOfRevs, isOpenBefore: true, isOpenAfter: true,
            () => SpinCardOnItself(numberOfRevs, time, onComplete, index + 1, onHalfTurns));
    }

    /// <summary>Spins the card and changes it into another one. Only its back is visible meanwhile.</summary>
    public void SpinCardOnItselfAndChnage(CardBase newCard, Action? onComplete)
    {
        var (wasOpen, isOpen) = (cardBase!.IsFaceUp, newCard.IsFaceUp);
        var revs = fan is { IsExpanded: true } ? RevsToChangeLarge : RevsToChange;
        Spin(0);

        void Spin(int turn)
        {
            if (turn == revs)
            {
                if (ActionCard.IsAtTable) GameController.Instance.UpdateTip();
                After(TimeToSeeChange, onComplete);
                return;
            }

            if (turn == revs / 2) SetCard(newCard);
            TurnRound(TimeToChange / revs, wasOpen && turn == 0, isOpen && turn == revs - 1, () => Spin(turn + 1));
        }
    }

    /// <summary>Wiggles the card to and fro.</summary>
    public void Wiggle(float timeToAnimate, Action? onComnplete)
    {
        SimpleSoundManager.Play(CommonSounds.CARD_WIGGLE);
        Lean(-WiggleAngle, timeToAnimate, MyTween.Loop.none, () => Lean(
            WiggleAngle, 2f * timeToAnimate, MyTween.Loop.pingPong, () => Lean(0f, timeToAnimate, MyTween.Loop.none, onComnplete)));

        void Lean(float angle, float time, MyTween.Loop loop, Action? then) =>
            Turn(Angles.ToRotation(new(0f, 0f, angle)), time, MyTween.Ease.InOutCubic, then, loop);
    }

    /// <summary>Enlarges the card a little for a moment, to point it out.</summary>
    public void Lift(float delay = 0f) => MyTween.ScaleTo(
        this, Object.LocalScale * Pulse, PulseTime, delay, MyTween.Ease.InOutSine, loop: MyTween.Loop.pingPong, numOfLoops: 1);

    /// <summary>Lets the card pulse until it is told to stop.</summary>
    public void StartBobbingAnimation()
    {
        originalScale = Object.LocalScale;
        scaleAnimId = MyTween.ScaleTo(this, originalScale * Pulse, PulseTime, ease: MyTween.Ease.InOutSine, loop: MyTween.Loop.pingPong);
    }

    public void StopBobbingAnimation()
    {
        if (scaleAnimId < 1) return;
        MyTween.StopAnimation(this, scaleAnimId);
        MyTween.ScaleTo(this, originalScale, PulseTime);
        scaleAnimId = 0;
    }

    /// <summary>Lets the player lift a corner and look under the card.</summary>
    public void StartPeeking(Action? onComplete)
    {
        isBeingPeeked = true;
        if (pageTurning is null || cardBase is not Card card)
        {
            onComplete?.Invoke();
            return;
        }

        PageTurning.ChangePageSprite(pageTurning.front, faceSprite.SpriteName);
        PageTurning.ChangePageSprite(pageTurning.back, card.FaceSpriteName);
        pageTurning.Object.IsActive = true;
        ShowFlatCard(false);
        pageTurning.InitPageFolding(onComplete);
    }

    /// <summary>Ends the player's look under the card's corner. If the player isn't looking under the card, only calls back.</summary>
    public virtual void PeekingResetWithTurnCard(bool withAnimation, Action? onComplete, bool turnCardOver, bool withScaleAnimation)
    {
        if (!isBeingPeeked)
        {
            onComplete?.Invoke();
            return;
        }

        isBeingPeeked = false;
        if (pageTurning is null) Cover();
        else pageTurning.Stop(withAnimation, TimeToCoverPeeked, Cover);

        void Cover()
        {
            EndPeeking();
            if (turnCardOver) TurnCardOver(TimeToCoverPeeked, withScaleAnimation, 0f, onComplete);
            else onComplete?.Invoke();
        }
    }

    /// <summary>Turns the card once about its upright axis. Its back is visible on the way.</summary>
    private void TurnRound(float time, bool isOpenBefore, bool isOpenAfter, Action then)
    {
        var leg = time / 3f;
        cardBase!.IsFaceUp = isOpenBefore;
        SimpleSoundManager.Play(CommonSounds.CARD_SPIN);
        Object.LocalRotation = Quaternion.Identity;
        Turn(LeftEdge, leg, MyTween.Ease.Linear, () =>
        {
            cardBase!.IsFaceUp = false;
            Object.LocalRotation = RightEdge;
            Turn(LeftEdge, leg, MyTween.Ease.Linear, () =>
            {
                cardBase!.IsFaceUp = isOpenAfter;
                Turn(Quaternion.Identity, leg, MyTween.Ease.Linear, then);
            });
        });
    }

    private void ShowOtherSide()
    {
        // Don't turn the card while the game is being closed: turning a card updates all cards, and some may be destroyed already.
        if (!IsTurning || App.isQuitting) return;
        IsTurning = false;
        // This view may still show a card that has got another view: then don't turn the card.
        if (cardBase is { } card && (card.view is null || card.view == this)) card.IsFaceUp = !card.IsFaceUp;
    }

    private void EndPeeking()
    {
        isBeingPeeked = false;
        ShowFlatCard(true);
        if (pageTurning is not null) pageTurning.Object.IsActive = false;
    }

    /// <summary>Shows the card's flat picture, or hides it while the card's corner is lifted.</summary>
    protected virtual void ShowFlatCard(bool value) => faceSprite.Enabled = value;

    /// <summary>Calls back after some seconds. On a hidden seat, no timers run, so the callback comes at once instead of never.</summary>
    protected void After(float seconds, Action? then)
    {
        if (then is not null && MyTween.Wait(this, seconds, then) < 0) then();
    }

    /// <summary>Rotates the card; on a hidden seat, where no tweens run, at once.</summary>
    private void Turn(Quaternion to, float time, MyTween.Ease ease, Action? onComplete, MyTween.Loop loop = MyTween.Loop.none)
    {
        if (MyTween.RotateTo(this, to, time, 0f, MyTween.CoordinateSystem.Local, ease, onComplete, loop, WiggleLoops) >= 0) return;
        Object.LocalRotation = to;
        onComplete?.Invoke();
    }
}

using System.Collections;
using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.TableView;

/// <content>Moves the card, and tells whether it is moving: the hand waits until all cards lie still.</content>
public abstract partial class CardViewBase
{
    /// <summary>The depth of a card in front of the table, in world units.</summary>
    public const float CENTER_Z_OFFSET = -0.8f;

    private const int FramesToRest = 2;
    private const float FlightTime = GameConstants.CARD_MOVE_TO_CENTER_TIME;
    private const float TimeToShow = 1f;
    private const float ShownScale = GameConstants.CARD_SHOW_TO_PLAYER_SCALE;
    private const float TimeToFlyOff = 0.25f;
    private const float PitchVariation = 0.1f;

    private static readonly Vector3 OffTheTable = new(1000f, 1000f, 0f);

    private Vector3 lastPos;
    private Quaternion lastRotation;
    private Vector3 lastScale;
    private int idleFrames;
    private bool isCounted;

    /// <summary>The number of cards that are moving.</summary>
    public static int NumMovingCards { get; private set; }

    public static bool AreCardsMoving => NumMovingCards > 0;

    /// <summary>Whether the card has reached its place in its fan.</summary>
    internal bool IsInPlace
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            OnUpdateCards(new(NotificationType.UpdateCards));
        }
    }

    /// <summary>Whether the card takes clicks even while it moves.</summary>
    public bool avoidDisablingCollider { get; set; }

    /// <summary>Whether the card is moving. Usually, it can't be clicked meanwhile.</summary>
    public bool IsMoving
    {
        get;
        set
        {
            field = value;
            if (!avoidDisablingCollider) IsTouchable = !value && cardBase is not null;
        }
    }

    /// <summary>Returns where a seat's deployed secret cards lie, in the world.</summary>
    public static Vector3 GetDeployedSecretCardsFanPosition(int localSeatIndex) =>
        GameController.Instance.avatars[localSeatIndex].deployedSecretCards.Object.Position;

    /// <summary>Returns the card's size at a scale, in interface units.</summary>
    public Vector3 BoundsSizeFromCollider(float multiplier = 1f) => (boxCollider?.Size ?? Vector3.Zero) * multiplier;

    public Vector3 BoundsSizeFromColliderCurrentScale() => BoundsSizeFromCollider(Object.LocalScale.Y);

    /// <summary>Returns the card's size in world units, at a scale; null for the current scale.</summary>
    public Vector3 BoundsSizeWorldFromCollider(float? multiplier = null) =>
        BoundsSizeFromCollider(multiplier ?? Object.LocalScale.Y) *
        (ScaleToFitOnDifferentAspectRatios.SmallerAspectRatioScaleFactor * UiRoot.Scale);

    /// <summary>Moves the card to a place in the world. If the card lies in a fan, it leaves the fan.</summary>
    /// <param name="pos">The place in the world.</param>
    /// <param name="newScale">The card's scale at the end of the move.</param>
    /// <param name="skipShowToPlayer">
    /// Whether the card flies straight to its place. Pass false only for action cards: these first stop in the middle of the screen.
    /// </param>
    /// <param name="ShowToPlayerForce">Whether even a secret card is shown face up.</param>
    /// <param name="onComplete">Called when the card has arrived.</param>
    public void MoveCardTo(
        Vector3 pos, float newScale, bool skipShowToPlayer = true, bool ShowToPlayerForce = false, Action? onComplete = null)
    {
        if (fan is not null)
        {
            fan._MoveCardTo(this, pos, newScale, skipShowToPlayer, ShowToPlayerForce, onComplete);
            return;
        }

        if (!Object.IsActiveInHierarchy)
        {
            // A card on a hidden seat can't be animated: place it at once, so that the hand doesn't wait for it.
            (Object.Position, Object.Rotation, Object.LocalScale) = (pos, Quaternion.Identity, new(newScale));
            onComplete?.Invoke();
            return;
        }

        if (skipShowToPlayer)
        {
            Travel(0f);
            return;
        }

        MyTween.ScaleTo(this, new(ShownScale), FlightTime);
        MyTween.RotateTo(this, Quaternion.Identity, FlightTime);
        var isOthersOpenCard = cardBase is not SecretCard && cardBase!.LocalSeatIndex != 0;
        if ((isOthersOpenCard || ShowToPlayerForce) && !cardBase!.IsFaceUp) TurnCardOver(FlightTime, withScaleAnimation: false);
        var middle = CardsFan.centerScreenPos.Position with { Z = CENTER_Z_OFFSET };
        MyTween.MoveTo(this, middle, FlightTime, onComplete: () => Travel(TimeToShow));

        void Travel(float delay)
        {
            SimpleSoundManager.Play(CommonSounds.ACTION_CARD_DESELECT);
            MyTween.ScaleTo(this, new(newScale), FlightTime, delay);
            MyTween.MoveTo(this, pos, FlightTime, delay);
            MyTween.RotateTo(this, Quaternion.Identity, FlightTime, delay, onComplete: onComplete);
        }
    }

    /// <summary>Takes the card off the table.</summary>
    /// <param name="withAnimation">Whether the card flies off the screen.</param>
    /// <param name="onComplete">Called when the view is back in its pool.</param>
    /// <param name="playSound">Whether the card flies off with a sound.</param>
    /// <param name="ShowToPlayer">Whether the card is first shown in the middle of the screen. Only for action cards.</param>
    /// <param name="ShowToPlayerForce">Whether even a secret card is shown face up.</param>
    public virtual void DeleteCard(
        bool withAnimation, Action? onComplete = null, bool playSound = true, bool ShowToPlayer = false, bool ShowToPlayerForce = false)
    {
        LetGoOfCard();
        if (fan is not null)
        {
            fan._DeleteCard(withAnimation, this, ShowToPlayer, ShowToPlayerForce, onComplete);
            return;
        }

        var canMove = Object.IsActiveInHierarchy;
        if (ShowToPlayer && canMove)
        {
            if (playSound) PlayFlyingOff(IsOnBoard ? CommonSounds.CARD_FLY_OFF : CommonSounds.COMMUNITY_CARD_FLY_OFF);
            MoveCardTo(
                CardsFan.centerScreenPos.Position, ShownScale, skipShowToPlayer: false, ShowToPlayerForce,
                () => DeleteCard(withAnimation, onComplete, playSound));
        }
        else if (withAnimation && canMove)
        {
            StartRoutine(Leave());
        }
        else
        {
            PutAway();
        }

        IEnumerator Leave()
        {
            try
            {
                yield return FlyOff(playSound);
            }
            finally
            {
                // Return the view to its pool, unless the closing of the table has already returned it.
                if (IsSpawned && !World.IsQuitting) PutAway();
            }
        }

        void PutAway()
        {
            Despawn();
            onComplete?.Invoke();
        }
    }

    /// <summary>Turns the card and lets it fly off the screen. The view still exists afterwards.</summary>
    public IEnumerator FlyOff(bool playSound = true)
    {
        if (playSound) PlayFlyingOff(IsOnBoard ? CommonSounds.COMMUNITY_CARD_FLY_OFF : CommonSounds.CARD_FLY_OFF);
        MyTween.RotateTo(this, Angles.ToRotation(new(0f, 0f, 180f)), TimeToFlyOff);
        return Motion.MoveTo(this, OffTheTable, TimeToFlyOff, MyTween.CoordinateSystem.Local, MyTween.Ease.InCubic);
    }

    protected override void OnUpdate()
    {
        var (pos, rotation, scale) = (Object.LocalPosition, Object.LocalRotation, Object.LocalScale);
        if (pos == lastPos && rotation == lastRotation && scale == lastScale)
        {
            if (++idleFrames >= FramesToRest) Rest();
            return;
        }

        if (!isCounted) StartMoving();
        (lastPos, lastRotation, lastScale, idleFrames) = (pos, rotation, scale, 0);
    }

    /// <summary>Whether the card lies directly on the board, as it does while it is being removed. Before that, it lies in a holder on the board.</summary>
    private bool IsOnBoard => GameController.InstanceIfAny?.dealer.communityCardsGrid.Object is { } board && Object.Parent == board;

    private static void PlayFlyingOff(string sound) => SimpleSoundManager.Play(sound)?.SetRandomPitch(PitchVariation);

    private void StartTrackingMotion()
    {
        (lastPos, idleFrames) = (Object.Position, 0);
        StartMoving();
    }

    private void StartMoving()
    {
        isCounted = IsMoving = true;
        NumMovingCards++;
    }

    /// <summary>Notes that the card has stopped moving. The face of a hidden card is now drawn in advance.</summary>
    private void Rest()
    {
        if (!isCounted) return;
        StopTrackingMotion();
        if (cardBase is { IsFaceUp: false }) ForeseeFaces();
    }

    private void StopTrackingMotion()
    {
        if (!isCounted) return;
        isCounted = IsMoving = false;
        NumMovingCards--;
    }
}

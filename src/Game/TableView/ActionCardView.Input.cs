using System.Collections;
using System.Numerics;
using Faceoff.Engine.Input;

namespace Faceoff.GameCore.TableView;

/// <content>
/// How the local player plays a card: the card grows under the pointer, leaves the fan when it is dragged up, and is played if the player lets go of it high
/// enough.
/// </content>
public partial class ActionCardView : IDragStartHandler, IDragEndHandler, IHoverHandler
{
    /// <summary>
    /// The pointer's height, as a part of the screen's, at which a dragged card leaves the fan. Above <see cref="PlayLine"/>, a dropped card is played.
    /// </summary>
    private const float LiftLine = 0.2f;
    private const float PlayLine = 0.25f;

    /// <summary>The least distance that a card must be dragged up to leave the hand, as a part of the screen's height.</summary>
    private const float WayToLift = 0.03f;
    private const float WayToPlay = 0.06f;

    private const float TimeToZoom = 0.1f;
    private const float ZoomScale = 2.4f;
    private const float ZoomedEdge = 0.075f;
    private const float RoomUnderPointer = 0.01f;
    private const int ZoomedAbove = 100;
    private const float RoomForGlow = 42f;

    /// <summary>Interface units between an offered card and its explanation: space for a button.</summary>
    private const float RoomAboveButton = 18f;

    private Routine? lifting;

    /// <summary>The tweens that enlarge the card. Stop them before other tweens move the card: whichever tween ends last sets the final position.</summary>
    private int[] zooming = [];
    private int depthBeforeZoom;
    private float edge;
    private float heightWhenTaken;
    private bool wasLetGoHigh;

    private float HeightToPlay => MathF.Max(PlayLine, heightWhenTaken + WayToPlay);

    private float PointerHeight => World.Machine.Pointer.Position.Y / World.Machine.Screen.Height;

    /// <summary>
    /// The height of an enlarged card's lower edge, in parts of the screen's height. It stays below the pointer, so that a press hits the card.
    /// </summary>
    private float EdgeUnderPointer => Math.Clamp(PointerHeight - RoomUnderPointer, 0f, ZoomedEdge);

    /// <summary>Whether the local player holds this card and is on turn, while no other card or ability is in use.</summary>
    private bool IsInPlayersHand =>
        actionCard is { LocalSeatIndex: 0, isAvailable: true } &&
        GameController.InstanceIfAny is { IsHandUnderWay: true, IsLocalPlayerPlaying: true, UsingActionOrHeroPower: false };

    /// <summary>Starts to drag the card: to another position in the fan or, on the player's turn, also out of the fan.</summary>
    public override void OnDragStart()
    {
        if (actionCard is { LocalSeatIndex: 0 } && fan is { IsExpanded: false, canDrag: true }) lifting = StartRoutine(Lift(IsInPlayersHand));
    }

    public override void OnDragEnd()
    {
        if (lifting is { IsRunning: true }) (fan as ActionCardsMenu)?.KeepOrder(this);
        lifting?.Stop();
        wasLetGoHigh = isDragging && PointerHeight >= HeightToPlay;
        base.OnDragEnd();
    }

    public override void OnPress(bool pressed)
    {
        if (pressed) heightWhenTaken = PointerHeight;
        base.OnPress(pressed);
        var isThrown = wasLetGoHigh && !pressed;
        wasLetGoHigh = false;
        if (!IsInPlayersHand || !isThrown) return;
        if (actionCard!.CanUseNow) SelectedActionCard(skipLoggingAction: false);
        else NotificationBanner.Say(actionCard.InstructionBannerHelper.cannotUseNowMsg);
    }

    /// <summary>Explains how to play a card in the hand, or why it can't be used now.</summary>
    public override void OnClick()
    {
        if (!IsInPlayersHand || IsOffered || fan is not ActionCardsMenu { IsExpanded: false }) base.OnClick();
        else NotificationBanner.Say(actionCard!.CanUseNow ? DragWords.KeyOf("actionCards.drag") : actionCard.InstructionBannerHelper.cannotUseNowMsg);
    }

    /// <summary>Explains an open card that is not in the local player's hand while the pointer rests on it.</summary>
    public void OnHover(bool over)
    {
        if (!GetIsZooming) Explain(over && fan is not (null or ActionCardsMenu) && actionCard is { IsFaceUp: true }, isAbove: fan is { IsExpanded: false });
    }

    public override void ToggleZoom(bool active)
    {
        if (fan is null || active == GetIsZooming) return;
        // Don't enlarge a card on its way into the hand, even while it pauses.
        if (active && (actionCard is not { LocalSeatIndex: 0 } || !canBeZoomed || isDragging || !IsInPlace || IsMoving)) return;
        // The card must take clicks even while it grows.
        GetIsZooming = avoidDisablingCollider = active;
        Explain(active, isAbove: true);
        SimpleSoundManager.Play(active ? CommonSounds.ACTION_CARD_ZOOM : CommonSounds.ACTION_CARD_UNZOOM);
        if (!active)
        {
            MyTween.StopAnimation(this, zooming);
            MyTween.MoveTo(this, fan.GetCardContractedLocalFanPosition(this), TimeToZoom, coordinateSystem: MyTween.CoordinateSystem.Local);
            MyTween.RotateTo(this, Quaternion.Identity, TimeToZoom, coordinateSystem: MyTween.CoordinateSystem.Local);
            fan.Shrink(this, TimeToZoom);
            SetDepth(depthBeforeZoom);
            return;
        }

        HoldCloser();
    }

    internal override void HoldCloser()
    {
        fan!.LetGo(this);
        depthBeforeZoom = GetDepth();
        SetDepth(depthBeforeZoom + ZoomedAbove);
        ComeCloser();
    }

    /// <summary>
    /// Moves an enlarged card down with the pointer, but not up again. Otherwise, the player could keep the card moving, and the game waits for moving cards.
    /// </summary>
    internal void FollowPointer()
    {
        if (GetIsZooming && EdgeUnderPointer < edge) ComeCloser();
    }

    private void ComeCloser()
    {
        edge = EdgeUnderPointer;
        var camera = World.Stage.CameraOf(Object.Layer);
        var foot = camera.ScreenToWorld(new(0f, edge * World.Machine.Screen.Height, 0f)).Y;
        var place = Object.Parent!.ToWorldPoint(fan!.GetCardContractedLocalFanPosition(this));
        MyTween.StopAnimation(this, zooming);
        zooming =
        [
            MyTween.MoveTo(this, place with { Y = foot + (BoundsSizeWorldFromCollider(ZoomScale).Y / 2f) }, TimeToZoom),
            MyTween.RotateTo(this, Quaternion.Identity, TimeToZoom),
            MyTween.ScaleTo(this, new(ZoomScale), TimeToZoom),
        ];
    }

    /// <summary>Shows or hides the card's explanation: above the card, or below it while the instruction banner hangs above.</summary>
    private void Explain(bool isExplained, bool isAbove)
    {
        description.Text = isExplained ? Explanation(actionCard!) : "";
        var (side, words) = (isAbove ? 1f : -1f, description.Object);
        words.Parent!.LocalPosition = new(0f, side * faceSprite.Height / 2f, 0f);
        words.LocalPosition = new(0f, side * ((isAbove ? RoomForGlow : RoomAboveButton) + (description.PrintedSize.Y / 2f)), 0f);
    }

    private string Explanation(ActionCard card)
    {
        var (banner, dice, texts) = (card.InstructionBannerHelper, card.MinDiceValueToActivate, World.Localisation);
        var words = banner.GetDescription();
        if (dice > 1) words += "\n" + texts.Format("actionCard.dice", dice);
        if (IsInPlayersHand && !card.CanUseNow) words += $"\n[FF9A85]{texts.Get(banner.cannotUseNowMsg)}[-]";
        return words;
    }

    private IEnumerator Lift(bool mayLeave)
    {
        var hand = fan as ActionCardsMenu;
        var heightToLift = MathF.Max(LiftLine, heightWhenTaken + WayToLift);
        while (!mayLeave || PointerHeight < heightToLift)
        {
            hand?.MoveOver(this, hand.CardAt(World.Machine.Pointer.Position.X));
            yield return null;
        }

        hand?.PutBack(this);
        var playHeight = HeightToPlay * World.Machine.Screen.Height;
        draggableCardView.SetupGlow(glowHandler, playHeight, 0.9f * playHeight);
        base.OnDragStart();
        // Spin the card's dice numbers last: the beginning of a drag stops all routines of the card.
        spinnerCardView.TrySlowSpin();
    }

    /// <summary>Ends the dragging of a card when the player's time is up.</summary>
    private void OnTimeUp(Notification note)
    {
        OnDragEnd();
        wasLetGoHigh = false;
        OnPress(false);
    }
}

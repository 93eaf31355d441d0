using System.Collections;
using System.Numerics;
using Faceoff.Engine.Input;

namespace Faceoff.GameCore.TableView;

/// <content>How the local player plays a card: under the pointer it comes closer, dragged up it leaves the fan, and let go there it is played.</content>
public partial class ActionCardView : IDragStartHandler, IDragEndHandler, IHoverHandler
{
    /// <summary>Parts of the screen's height. Above the first the card follows the pointer, above the second it is played when it is let go.</summary>
    private const float LiftLine = 0.2f;
    private const float PlayLine = 0.25f;

    /// <summary>A card that is taken at its upper edge has to go this much higher, or a tap there would play it.</summary>
    private const float WayToLift = 0.03f;
    private const float WayToPlay = 0.06f;

    private const float TimeToZoom = 0.1f;
    private const float ZoomScale = 2.4f;
    private const float ZoomedEdge = 0.075f;
    private const float RoomUnderPointer = 0.01f;
    private const int ZoomedAbove = 100;
    private const float RoomForGlow = 42f;

    /// <summary>Below cards to choose from there is a button.</summary>
    private const float RoomAboveButton = 18f;

    private Routine? lifting;

    /// <summary>What brings the card closer. It is stopped before the card goes elsewhere: in a long frame both would arrive, the older one last.</summary>
    private int[] zooming = [];
    private int depthBeforeZoom;
    private float edge;
    private float heightWhenTaken;
    private bool wasLetGoHigh;

    private float HeightToPlay => MathF.Max(PlayLine, heightWhenTaken + WayToPlay);

    private float PointerHeight => World.Machine.Pointer.Position.Y / World.Machine.Screen.Height;

    /// <summary>Where a card begins that is held closer. Further up, it would leave the pointer, and a press would meet nothing.</summary>
    private float EdgeUnderPointer => Math.Clamp(PointerHeight - RoomUnderPointer, 0f, ZoomedEdge);

    /// <summary>The local player may do something with the card now.</summary>
    private bool IsInPlayersHand =>
        actionCard is { LocalSeatIndex: 0, isAvailable: true } &&
        GameController.InstanceIfAny is { IsHandUnderWay: true, IsLocalPlayerPlaying: true, UsingActionOrHeroPower: false };

    /// <summary>The card stays in the fan until the pointer has clearly left that. There it can be given another place, also out of turn.</summary>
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
        if (!IsInPlayersHand) return;
        spinnerCardView.TrySlowSpin(pressed);
        if (!isThrown) return;
        if (actionCard!.CanUseNow) SelectedActionCard(skipLoggingAction: false);
        else NotificationBanner.Say(actionCard.InstructionBannerHelper.cannotUseNowMsg);
    }

    /// <summary>Who taps a card in the hand may think that this plays it.</summary>
    public override void OnClick()
    {
        if (!IsInPlayersHand || IsOffered || fan is not ActionCardsMenu { IsExpanded: false }) base.OnClick();
        else NotificationBanner.Say(actionCard!.CanUseNow ? DragWords.KeyOf("actionCards.drag") : actionCard.InstructionBannerHelper.cannotUseNowMsg);
    }

    /// <summary>Whatever else lies open says what it does as well, whoever's it is.</summary>
    public void OnHover(bool over)
    {
        if (!GetIsZooming) Explain(over && fan is not (null or ActionCardsMenu) && actionCard is { IsFaceUp: true }, isAbove: fan is { IsExpanded: false });
    }

    public override void ToggleZoom(bool active)
    {
        if (fan is null || active == GetIsZooming) return;
        // A new card may rest on its way.
        if (active && (actionCard is not { LocalSeatIndex: 0 } || !canBeZoomed || isDragging || !IsInPlace || IsMoving)) return;
        // It grows under the pointer, which may press it at any moment.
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

    /// <summary>Has a card that is held closer go down with the pointer. It stays there: the hand waits for cards that move.</summary>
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

    /// <summary>Above a spread card there is the board that says what to do, and below one in the hand there is nothing.</summary>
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
    }

    /// <summary>Whoever still holds a card when the time is up has to let go of it.</summary>
    private void OnTimeUp(Notification note)
    {
        OnDragEnd();
        wasLetGoHigh = false;
        OnPress(false);
    }
}

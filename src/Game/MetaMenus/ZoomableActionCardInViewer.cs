using System.Collections;
using System.Numerics;
using Faceoff.Engine.Input;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>
/// A card on a page of the collection book. A tap enlarges it, and a drag takes it to the deck. Cards in the deck are pale, and locked ones are in chains.
/// </summary>
public sealed class ZoomableActionCardInViewer : ZoomableActionCard, IDragStartHandler, IDragEndHandler, IHoverHandler
{
    private const float InDeckAlpha = 0.7f;
    private const float RattleAngle = 10f;
    private const float RattleSpeed = 8f * MathF.Tau;

    private static ZoomableActionCardInViewer? zoomed;

    private bool isInDeck;
    private Routine? rattling;

    /// <summary>The enlarged card; null if none is enlarged.</summary>
    public static ZoomableActionCardInViewer? aCardIsZoomed => zoomed is { IsOfThisRun: true, isScaled: true } ? zoomed : null;

    public SceneObject shadow { get; set; } = null!;

    /// <summary>The chains and the lock over a locked card.</summary>
    public SceneObject lockObj { get; set; } = null!;

    /// <summary>The lock over a locked card, which can shake.</summary>
    public UiSprite lockMovingPart { get; set; } = null!;

    /// <summary>The "new" tag on a card that the player sees for the first time.</summary>
    public SceneObject newTag { get; set; } = null!;

    public bool IsLocked { get; private set; }

    /// <summary>Whether the player can drag the card to the deck.</summary>
    public bool CanBeDraggedInEditor => !IsLocked && !isInDeck && aCardIsZoomed is null;

    /// <summary>Whether a tap enlarges the card: not before the end of the deck tutorial, in which a card is dragged.</summary>
    public override bool CanZoom
    {
        get => isScaled || (base.CanZoom && !isInDeck && aCardIsZoomed is null && FTUEManagerMenuTutorialDeck.HasCompletedDeckTutorial);
        set => base.CanZoom = value;
    }

    /// <summary>Sets the card that this object shows.</summary>
    public void SetCard(CardType kind, bool isLocked, bool isNew, bool isInDeck)
    {
        Object.Name = kind.ToString();
        var card = ActionCard.CreateCard(kind)!;
        card.IsFaceUp = true;
        actionCardView.SetCard(card);
        (actionCardView.canBeZoomed, actionCardView.CanBeDragged) = (false, false);
        IsLocked = isLocked;
        lockObj.IsActive = isLocked;
        newTag.IsActive = isNew && !isInDeck;
        SetInDeck(isInDeck);
    }

    /// <summary>Makes the card pale if it is in the deck.</summary>
    public void SetInDeck(bool value)
    {
        isInDeck = value;
        shadow.IsActive = !value;
        actionCardView.overlayPanel.Alpha = value ? InDeckAlpha : 1f;
    }

    public void OnDragStart()
    {
        if (CanBeDraggedInEditor) Interface.Get<CardsViewerDialog>().OnActionCardDragStart(this);
        else if (IsLocked) Rattle();
    }

    public void OnDragEnd() => Interface.Get<CardsViewerDialog>().OnActionCardDragEnd();

    public void OnHover(bool over)
    {
        if (over && IsLocked) Rattle();
    }

    /// <summary>Ends a drag of this card if the page is turned or the book closed meanwhile.</summary>
    protected override void OnDisable()
    {
        base.OnDisable();
        if (!App.isQuitting && World.Router.Pressed == Object) OnDragEnd();
    }

    /// <summary>Shakes the lock for as long as the player points at the card or tries to drag it.</summary>
    private void Rattle()
    {
        if (isScaled || rattling is { IsRunning: true }) return;
        rattling = lockMovingPart.StartRoutine(Run());

        IEnumerator Run()
        {
            try
            {
                for (var time = 0f; (World.Router.Pressed ?? World.Router.Hovered) == Object; time += Clock.Delta)
                {
                    lockMovingPart.Object.LocalAngles = new(0f, 0f, RattleAngle * MathF.Sin(time * RattleSpeed));
                    yield return null;
                }
            }
            finally
            {
                lockMovingPart.Object.LocalAngles = Vector3.Zero;
            }
        }
    }

    protected override void OnZoomStarts()
    {
        newTag.IsActive = false;
        if (!isScaled)
        {
            WithdrawOffer();
            return;
        }

        zoomed = this;
        lockObj.IsActive = false;
    }

    protected override void OnZoomed()
    {
        if (IsLocked) IAPShop.Instance.OfferToBuyIndividualCard(actionCardView.actionCard!);
    }

    protected override void OnPutBack()
    {
        WithdrawOffer();
        // The player may have bought the card while it was enlarged.
        IsLocked = IsLocked && !PlayerData.unlockCardsManager.Contains(actionCardView.actionCard!.Type);
        lockObj.IsActive = IsLocked;
    }

    private void WithdrawOffer()
    {
        if (IsLocked) IAPShop.Instance.RemoveOfferToBuyIndividualCard();
    }
}

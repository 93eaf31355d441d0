using System.Collections;
using Faceoff.Engine.Input;
using Faceoff.Engine.Text;

namespace Faceoff.GameCore.TableView;

/// <content>How the card reacts to the pointer. The derived classes decide which cards can be dragged.</content>
public abstract partial class CardViewBase : IClickHandler
{
    public DraggableCardView draggableCardView => field ??= new(this, CommonSounds.CARD_DRAG);

    public virtual bool CanBeDragged
    {
        get => draggableCardView.canBeDragged;
        set => draggableCardView.canBeDragged = value;
    }

    public bool isDragging { get; set; }

    /// <summary>Whether the player has the card enlarged to look at it.</summary>
    public bool GetIsZooming { get; protected set; }

    /// <summary>The key of the banner's text while the player looks at an opponent's cards. The text names the opponent.</summary>
    protected abstract string ViewingOpponentKey { get; }

    /// <summary>Whether the card is among those from which the player must choose now.</summary>
    protected virtual bool IsOffered => true;

    /// <summary>
    /// Chooses the card if it is offered. Otherwise enlarges all cards of the opponent who holds the card, if the player has seen any of them.
    /// </summary>
    public virtual void OnClick()
    {
        if (!GetCanBeClicked)
        {
            TryLookAtOthersCards();
        }
        else if (GameController.Instance.IsLocalPlayerPlaying && IsOffered)
        {
            SetCanBeClicked(false);
            NotificationCenter.Post(NotificationType.SelectedCard, this);
        }
    }

    public virtual void OnDragStart()
    {
        if (!CanBeDragged) return;
        isDragging = true;
        ToggleZoom(false);
        fan?.DraggingCard(this);
        draggableCardView.StartDrag();
    }

    public virtual void OnDragEnd()
    {
        if (!isDragging) return;
        isDragging = false;
        draggableCardView.StopDrag(null);
    }

    public virtual void OnPress(bool pressed)
    {
        if (!pressed)
        {
            fan?.StoppedDragging();
            isDragging = false;
            glowHandler.LerpGlow(0f);
        }

        ToggleZoom(pressed);
    }

    /// <summary>Enlarges the card, or puts it back.</summary>
    public virtual void ToggleZoom(bool active)
    {
    }

    /// <summary>Enlarges the card again after its place in the fan has changed.</summary>
    internal virtual void HoldCloser()
    {
    }

    /// <summary>Enlarges an opponent's cards during the local player's turn, if one of them lies open and no card or ability is in progress.</summary>
    private void TryLookAtOthersCards()
    {
        if (cardBase is not { LocalSeatIndex: > 0 and var seat } || fan is not { IsExpanded: false } || FTUEManager.IsInTutorial) return;
        // Don't enlarge cards while a card or ability is in use: closing the enlarged cards would cancel this use.
        if (GameController.Instance is not { IsLocalPlayerPlaying: true, UsingActionOrHeroPower: false } game) return;
        if (!fan.cards.Exists(static card => card.cardBase is { IsFaceUp: true })) return;
        game.StartRoutine(LookAtOthersCards(fan, World.Localisation.Format(ViewingOpponentKey, Markup.Escape(game.Table[seat].Name))));
    }

    /// <summary>
    /// Shows an opponent's cards enlarged in front of the blurred table, with a banner that names the owner, until the player closes them, the turn ends, or
    /// the cards are gone.
    /// </summary>
    private static IEnumerator LookAtOthersCards(CardsFan cards, string whose)
    {
        var game = GameController.Instance;
        cards.Expand();
        NotificationCenter.Post(NotificationType.ShowInstruction, whose);
        NotificationCenter.Post(NotificationType.BlurGame);
        try
        {
            while (cards.IsExpanded && game is { IsLocalPlayerPlaying: true, UsingActionOrHeroPower: false }) yield return null;
        }
        finally
        {
            // While the game is being closed, the cards may be destroyed already.
            if (!App.isQuitting)
            {
                cards.Contract();
                NotificationCenter.Post(NotificationType.HideInstruction);
                NotificationCenter.Post(NotificationType.UnblurGame);
                game.ShowButtonsToLocalPlayer();
            }
        }
    }
}

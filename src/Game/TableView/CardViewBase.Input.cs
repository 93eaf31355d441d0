using System.Collections;
using Faceoff.Engine.Input;
using Faceoff.Engine.Text;

namespace Faceoff.GameCore.TableView;

/// <content>What the pointer does with the card. Which cards can be dragged is up to those that derive from this.</content>
public abstract partial class CardViewBase : IClickHandler
{
    public DraggableCardView draggableCardView => field ??= new(this, CommonSounds.CARD_DRAG);

    public virtual bool CanBeDragged
    {
        get => draggableCardView.canBeDragged;
        set => draggableCardView.canBeDragged = value;
    }

    public bool isDragging { get; set; }

    /// <summary>The player holds the card closer to look at it.</summary>
    public bool GetIsZooming { get; protected set; }

    /// <summary>The text that says whose cards these are, while the player looks at somebody else's.</summary>
    protected abstract string ViewingOpponentKey { get; }

    /// <summary>Whether a card that can be clicked is among those to choose from.</summary>
    protected virtual bool IsOffered => true;

    /// <summary>The player chooses the card from those that are offered, or looks at what he or she has seen of somebody else's.</summary>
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

    /// <summary>Holds the card closer, or puts it back.</summary>
    public virtual void ToggleZoom(bool active)
    {
    }

    /// <summary>Brings the card closer where its place in the fan is now.</summary>
    internal virtual void HoldCloser()
    {
    }

    /// <summary>Brings another seat's cards closer on the local player's turn, if one of them lies open and nothing else is going on.</summary>
    private void TryLookAtOthersCards()
    {
        if (cardBase is not { LocalSeatIndex: > 0 and var seat } || fan is not { IsExpanded: false } || FTUEManager.IsInTutorial) return;
        // The board that names them also closes them, and would call off whatever is at work.
        if (GameController.Instance is not { IsLocalPlayerPlaying: true, UsingActionOrHeroPower: false } game) return;
        if (!fan.cards.Exists(static card => card.cardBase is { IsFaceUp: true })) return;
        game.StartRoutine(LookAtOthersCards(fan, World.Localisation.Format(ViewingOpponentKey, Markup.Escape(game.Table[seat].Name))));
    }

    /// <summary>
    /// Holds another seat's cards before the blurred table, and the board that names them, until the player has seen enough, the turn is over or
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
            // A game that is being closed has no cards any more.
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

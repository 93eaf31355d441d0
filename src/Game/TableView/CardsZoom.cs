using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.TableView;

/// <summary>Holds the local player's action cards closer while the mouse is over them, and says what they do.</summary>
public sealed class CardsZoom : HxInstanceMB<CardsZoom>
{
    /// <summary>The cards are meant up to this part of the screen's height.</summary>
    private const float Y_TOP_LIMIT = 0.17f;

    /// <summary>The upper edge of a card that is held closer, in interface units from the lower edge of the screen.</summary>
    private const float TopOfCard = 422f;

    private ActionCardView? currentCard;

    /// <summary>Stands over the card.</summary>
    public UiLabel explanation { get; set; } = null!;

    /// <summary>Nothing else is to be looked at or chosen.</summary>
    public bool canShowCards { get; set; } = true;

    protected override void OnUpdate()
    {
        if (currentCard is { isDragging: true } || GameController.Instance is not { pokerTable: not null } game) return;
        var pointer = World.Machine.Pointer.Position;
        var card = canShowCards && pointer.Y <= Y_TOP_LIMIT * World.Machine.Screen.Height ? game.actionCardsMenu.CardAt(pointer.X) : null;
        if (card == currentCard) return;
        currentCard?.ToggleZoom(false);
        currentCard = card;
        card?.StopBobbingAnimation();
        card?.ToggleZoom(true);
        explanation.Text = "";
        if (card is not { GetIsZooming: true }) return;
        explanation.Text = card.actionCard!.InstructionBannerHelper.GetDescription();
        var words = explanation.Object;
        words.Position = words.Position with { X = card.Object.Position.X };
        words.LocalPosition = words.LocalPosition with { Y = TopOfCard + (explanation.PrintedSize.Y / 2f) };
    }
}

namespace Faceoff.GameCore.Cards;

/// <summary>Keeps some cards clear while the rest of the table is blurred for a choice: the player has to see them to choose well.</summary>
internal sealed class ClearCards : IDisposable
{
    private readonly CardViewBase[] cards;

    public ClearCards(params IEnumerable<CardsFan> fans)
    {
        cards = [.. fans.SelectMany(static fan => fan.cards)];
        foreach (var card in cards) card.Object.SetLayerOfAll(Layer.UI);
    }

    /// <summary>The local player's hand and the board.</summary>
    public static ClearCards HandAndBoard() => new(GameController.Instance.avatars[0].holeCardsFan, GameController.Instance.dealer.communityCardsGrid);

    public void Dispose()
    {
        foreach (var card in cards)
        {
            if (card.fan is { } fan) card.Object.SetLayerOfAll(fan.Object.Layer);
        }
    }
}

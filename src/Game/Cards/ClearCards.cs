namespace Faceoff.GameCore.Cards;

/// <summary>Keeps some cards sharp while the rest of the table is blurred for a choice, as the player has to see them to choose well.</summary>
internal sealed class ClearCards : IDisposable
{
    private readonly CardViewBase[] cards;

    public ClearCards(params IEnumerable<CardsFan> fans)
    {
        cards = [.. fans.SelectMany(static fan => fan.cards)];
        foreach (var card in cards) card.Object.SetLayerOfAll(Layer.UI);
    }

    /// <summary>Keeps the local player's hole cards and the community cards from being blurred.</summary>
    public static ClearCards HandAndBoard() => new(GameController.Instance.avatars[0].holeCardsFan, GameController.Instance.dealer.communityCardsGrid);

    public void Dispose()
    {
        foreach (var card in cards)
        {
            if (card.fan is { } fan) card.Object.SetLayerOfAll(fan.Object.Layer);
        }
    }
}

namespace Faceoff.GameCore.MetaMenus;

/// <summary>The number of new cards and unclaimed rewards in the collection book.</summary>
public sealed class UnseenCardsCountLabel : NewsCountLabel
{
    protected override int Unseen => CardsViewerDialog.CalculateNumOfUnseenCards() + Goals.achievements.NumEarnedButUnclaimed + Goals.missions.NumEarnedButUnclaimed;
}

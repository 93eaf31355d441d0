namespace Faceoff.GameCore.MetaMenus;

/// <summary>The number of new things in the collection book: cards, and rewards to claim.</summary>
public sealed class UnseenCardsCountLabel : NewsCountLabel
{
    protected override int Unseen => CardsViewerDialog.CalculateNumOfUnseenCards() + Goals.achievements.NumEarnedButUnclaimed + Goals.missions.NumEarnedButUnclaimed;
}

namespace Faceoff.GameCore.MetaMenus;

/// <summary>What is new in the collection book: cards, and goals whose pay waits.</summary>
public sealed class UnseenCardsCountLabel : NewsCountLabel
{
    protected override int Unseen => CardsViewerDialog.CalculateNumOfUnseenCards() + Goals.achievements.NumEarnedButUnclaimed + Goals.missions.NumEarnedButUnclaimed;
}

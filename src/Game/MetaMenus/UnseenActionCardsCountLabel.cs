namespace Faceoff.GameCore.MetaMenus;

/// <summary>Counts the action cards that the player has not looked at yet.</summary>
public sealed class UnseenActionCardsCountLabel : NewsCountLabel
{
    protected override int Unseen => CardsViewerDialog.CalculateNumOfUnseenCards();
}

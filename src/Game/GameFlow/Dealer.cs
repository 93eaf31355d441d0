namespace Faceoff.GameCore.GameFlow;

/// <summary>Puts the cards on the table that the rules have dealt.</summary>
public sealed partial class Dealer : Component
{
    /// <summary>The view of a community card, or none when there is no such card.</summary>
    public CardViewBase? CommunityCardView(int index) => index >= 0 ? GameController.Instance.pokerTable!.getCommunityCards()[index]?.view : null;
}

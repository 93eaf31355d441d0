namespace Faceoff.GameCore.Tutorial;

/// <content>The guides that lead new players through the menus.</content>
public sealed partial class FTUEManager
{
    /// <summary>Leads new players to their first game.</summary>
    public FTUEManagerMenuTutorialNewPlayer newPlayerTutorial { get; } = new();

    /// <summary>Shows what a deck is to a player who comes back from the first game.</summary>
    public FTUEManagerMenuTutorialDeck deckTutorial { get; } = new();
}

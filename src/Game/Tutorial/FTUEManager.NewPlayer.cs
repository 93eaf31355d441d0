namespace Faceoff.GameCore.Tutorial;

/// <content>What the rest of the game wants to know about new players.</content>
public sealed partial class FTUEManager
{
    /// <summary>Sees new players to their first game.</summary>
    public FTUEManagerMenuTutorialNewPlayer newPlayerTutorial { get; } = new();

    /// <summary>Shows what a deck is to whoever comes back from the first game.</summary>
    public FTUEManagerMenuTutorialDeck deckTutorial { get; } = new();
}

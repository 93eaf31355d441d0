namespace Faceoff.GameCore.Tutorial;

/// <content>The guides that lead new players through the menus.</content>
public sealed partial class FTUEManager
{
    /// <summary>The guide that leads a new player to the first game.</summary>
    public FTUEManagerMenuTutorialNewPlayer newPlayerTutorial { get; } = new();

    /// <summary>The guide that explains the deck to a player who returns from the first game.</summary>
    public FTUEManagerMenuTutorialDeck deckTutorial { get; } = new();
}

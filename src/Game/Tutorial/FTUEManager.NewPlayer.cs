namespace Faceoff.GameCore.Tutorial;

public sealed partial class FTUEManager
{
    /// <summary>Sees new players to their first game.</summary>
    public static FTUEManagerMenuTutorialNewPlayer newPlayerTutorial { get; } = new();
}

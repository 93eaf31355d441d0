namespace Faceoff.GameCore.Tutorial;

/// <summary>Runs the tutorials.</summary>
public sealed class FTUEManager
{
    /// <summary>A tutorial is played at the table: its script deals the cards.</summary>
    public static bool IsInTutorial { get; set; }
}

namespace Faceoff.GameCore.Shell;

/// <summary>The run of the game as a whole.</summary>
public static class App
{
    /// <summary>Whether the game is quitting: then nothing needs to be cleaned up.</summary>
    public static bool isQuitting => World.Current.IsQuitting;
}

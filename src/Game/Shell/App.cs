namespace Faceoff.GameCore.Shell;

/// <summary>Tells the whole game whether it is quitting.</summary>
public static class App
{
    /// <summary>Whether the game is quitting. Then components needn't clean up after themselves.</summary>
    public static bool isQuitting => World.Current.IsQuitting;
}

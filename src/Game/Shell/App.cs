namespace Faceoff.GameCore.Shell;

/// <summary>The run of the game as a whole.</summary>
public static class App
{
    /// <summary>Whether the game is on its way out: then nobody needs to tidy up or complain.</summary>
    public static bool isQuitting => World.Current.IsQuitting;
}

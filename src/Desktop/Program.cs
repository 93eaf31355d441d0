namespace Faceoff.Desktop;

/// <summary>Entry point of the game.</summary>
internal static class Program
{
    private static int Main() => 0;
}

namespace Faceoff.Desktop;

/// <summary>The standard error of the program: the terminal that it was started from, or the file in which a desktop keeps what programs say.</summary>
internal static class Terminal
{
    /// <summary>Writes a line. If the disk is full, or the terminal has been closed, the line is lost and the game goes on.</summary>
    public static void Write(string line)
    {
        try
        {
            Console.Error.WriteLine(line);
        }
        catch (IOException)
        {
            // There is no better place to say this.
        }
    }
}

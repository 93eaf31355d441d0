namespace Faceoff.Desktop;

/// <summary>The program's standard error output: the terminal from which it was started, or the file in which a desktop stores such output.</summary>
internal static class Terminal
{
    /// <summary>Writes a line. If the disk is full, or the terminal has been closed, the line is lost and the game goes on.</summary>
    public static void Write(string line)
    {
        try
        {
            Console.Error.WriteLine(line);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            // The line can't be written. Drop it, as there is no other place for it.
        }
    }
}

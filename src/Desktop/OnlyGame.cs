namespace Faceoff.Desktop;

/// <summary>
/// Keeps a second game off the same files: it would take the chips that the first one has on the table for forgotten ones, and bring them back
/// to the balance once more.
/// </summary>
internal sealed class OnlyGame : IDisposable
{
    private readonly FileStream? file;

    private OnlyGame(FileStream? file) => this.file = file;

    /// <summary>Claims a folder, until the game ends in whatever way; none when another game has it.</summary>
    public static OnlyGame? In(string dataFolder)
    {
        var path = Path.Combine(dataFolder, "game.lock");
        try
        {
            Directory.CreateDirectory(dataFolder);
            return new(new FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None));
        }
        catch (IOException) when (File.Exists(path) && IsHeld(path))
        {
            return null;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            // Where nothing can be kept, there are no chips to take either. What is wrong with the folder shows when the account is opened.
            return new(null);
        }
    }

    public void Dispose() => file?.Dispose();

    /// <summary>A disk on which nothing can be written refuses the file as well, but lets it be read.</summary>
    private static bool IsHeld(string path)
    {
        try
        {
            using var look = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.None);
            return false;
        }
        catch (IOException)
        {
            return true;
        }
    }
}

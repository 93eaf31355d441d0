using Faceoff.Online.Protocol;

namespace Faceoff.Desktop;

/// <summary>
/// Keeps a second game off the same files: it would take the chips that the first one has on the table for forgotten ones, and bring them back
/// to the balance. As a stack comes home only once, what the first one still wins there would be lost.
/// </summary>
internal sealed class OnlyGame : IDisposable
{
    private readonly FileStream? file;

    private OnlyGame(FileStream? file) => this.file = file;

    /// <summary>Claims a folder, until the game ends in whatever way; none when another game has it.</summary>
    public static OnlyGame? In(string dataFolder)
    {
        try
        {
            Directory.CreateDirectory(dataFolder);
            return LockFile.TryTake(Path.Combine(dataFolder, "game.lock")) is { } file ? new(file) : null;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            // Where nothing can be kept, there are no chips to take either. What is wrong with the folder shows when the account is opened.
            return new(null);
        }
    }

    public void Dispose() => file?.Dispose();
}

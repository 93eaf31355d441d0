using Faceoff.Online.Protocol;

namespace Faceoff.Desktop;

/// <summary>
/// Keeps a second game from using the same files. It would take the first game's chips on the table for forgotten ones, and pay them into
/// the balance. As each stack is paid only once, the first game's later winnings would be lost.
/// </summary>
internal sealed class OnlyGame : IDisposable
{
    private readonly FileStream? file;

    private OnlyGame(FileStream? file) => this.file = file;

    /// <summary>Claims a folder until the game ends, in whatever way; null if another game has it.</summary>
    public static OnlyGame? In(string dataFolder)
    {
        try
        {
            Directory.CreateDirectory(dataFolder);
            return LockFile.TryTake(Path.Combine(dataFolder, "game.lock")) is { } file ? new(file) : null;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            // A folder that can't be written holds no chips that a second game could take. The fault itself shows when the account is opened.
            return new(null);
        }
    }

    public void Dispose() => file?.Dispose();
}

using Faceoff.Online.Protocol;

namespace Faceoff.Desktop;

/// <summary>
/// Prevents the game from running twice with the same files. The second game would find the first one's stack in them, and pay it into the balance: what the
/// player wins later at that table would be lost.
/// </summary>
internal sealed class OnlyGame : IDisposable
{
    private readonly FileStream? file;

    private OnlyGame(FileStream? file) => this.file = file;

    /// <summary>Claims a folder for this game until it ends or crashes. Returns null if another game has claimed the folder.</summary>
    public static OnlyGame? In(string dataFolder)
    {
        try
        {
            Directory.CreateDirectory(dataFolder);
            return LockFile.TryTake(Path.Combine(dataFolder, "game.lock")) is { } file ? new(file) : null;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            // If the folder can't be written, run without a lock: a second game does no harm, as neither game can store chips there.
            return new(null);
        }
    }

    public void Dispose() => file?.Dispose();
}

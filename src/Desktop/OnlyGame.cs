using Faceoff.Online.Protocol;

namespace Faceoff.Desktop;

/// <summary>
/// Prevents the program from running twice with the same files. The second program would pay the first one's stack back into the balance. A stack is paid back
/// only once, so chips won after that would be lost.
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
            // No lock is needed if the folder can't be written: the lock only protects files that the game writes there.
            return new(null);
        }
    }

    public void Dispose() => file?.Dispose();
}

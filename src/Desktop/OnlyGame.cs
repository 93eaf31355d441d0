using Faceoff.Online.Protocol;

namespace Faceoff.Desktop;

/// <summary>
/// Prevents the game from running twice with the same files. The second game would pay the stack that the player has at the first game's table into the
/// balance. As a stack is paid back only once, later winnings at that table would be lost.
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
            // Go on without a claim: a folder that can't be written holds no chips that a second game could take. The player sees the fault when the account is
            // opened.
            return new(null);
        }
    }

    public void Dispose() => file?.Dispose();
}

using System.Text;

namespace Faceoff.GameCore.TableOverlays;

/// <summary>
/// The log file of a run, in the data folder. It contains what the game logged and what happened at the table. If the file can't be written, the game goes on
/// without it.
/// </summary>
internal sealed class LogFile : IDisposable
{
    // The largest size of a log file, which is enough for days of play.
    private const long MostBytes = 50_000_000;

    private readonly string path;
    private FileStream? file;
    private TextWriter? writer;

    public LogFile(string folder, string player)
    {
        path = Path.Combine(folder, $"Brasshall{string.Concat(player.Select(static letter => IsHarmless(letter) ? letter : '_'))}.txt");
        // Keep the log of the last run as well: after a restart, a player may still have doubts about a pot.
        Try(() =>
        {
            if (File.Exists(path)) File.Move(path, path + ".old", overwrite: true);
        });
        Try(() =>
        {
            Directory.CreateDirectory(folder);
            // Let `ReadAll` open the file while it is being written.
            file = new FileStream(path, FileMode.Create, FileAccess.Write, FileShare.ReadWrite | FileShare.Delete);
            writer = TextWriter.Synchronized(new StreamWriter(file, Encoding.ASCII) { AutoFlush = true, NewLine = "\n" });
        });
    }

    public void Append(DateTime time, string text) => Try(() =>
    {
        if (file?.Position < MostBytes) writer?.WriteLine(string.Create(GameCulture.Numbers, $"{time:HH:mm:ss.fff} {text}"));
    });

    public string ReadAll()
    {
        var text = "";
        Try(() =>
        {
            using var reader = new StreamReader(new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete));
            text = reader.ReadToEnd();
        });
        return text;
    }

    public void Dispose() => Try(() => writer?.Dispose());

    private static bool IsHarmless(char letter) => char.IsLetterOrDigit(letter) || letter is '-' or '_';

    private void Try(Action work)
    {
        try
        {
            work();
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            writer = null;
        }
    }
}

using System.Text.Json;

namespace Faceoff.GameCore.Backend;

/// <summary>
/// Writes the events to a file beside the settings, one per line. They don't leave the machine, but players may send the file to somebody who looks for a
/// fault.
/// </summary>
public sealed class AnalyticsProviderEngine : IAnalyticsProvider
{
    private const long LargestFile = 1_000_000;

    private readonly string path = Path.Combine(World.Current.Machine.DataFolder, "events.jsonl");

    public void RecordEvent(AnalyticsManager.EventCode code, IReadOnlyDictionary<string, object> data)
    {
        var line = JsonSerializer.Serialize(new { time = World.Current.Clock.UtcNow, @event = code.ToString(), data });
        try
        {
            Directory.CreateDirectory(World.Current.Machine.DataFolder);
            if (new FileInfo(path) is { Exists: true, Length: > LargestFile }) File.Move(path, path + ".old", overwrite: true);
            File.AppendAllText(path, line + "\n");
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            HxDebug.LogWarningSF("{0} is not recorded: {1}", code, exception.Message);
        }
    }
}

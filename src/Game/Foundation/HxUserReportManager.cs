namespace Faceoff.GameCore.Foundation;

/// <summary>
/// Writes reports into the data folder: about a problem that a tester describes, or a fault that has ended the game. Each report contains the end of the log.
/// </summary>
public sealed class HxUserReportManager : Component
{
    private const int LogLength = 200_000;
    private const float FieldWidth = 700f;

    private string problem = "";
    private string outcome = "";

    /// <summary>Writes a report about a problem, with the end of the log, into the data folder.</summary>
    /// <returns>A text that says where the report is, or why it couldn't be written.</returns>
    public static string Report(string problem)
    {
        var world = World.Current;
        var now = world.Clock.UtcNow;
        var path = EditorExtensionsSupport.AppendFileNumberIfExists(
            Path.Combine(world.Machine.DataFolder, "reports", now.ToString("yyyy-MM-dd HH-mm-ss", GameCulture.Numbers) + ".txt"));
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            File.WriteAllText(path, string.Create(GameCulture.Numbers, $"{problem}\n\n{now:u}\n\n{Logger.Latest(LogLength)}"));
            return "The report is in " + path;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            return "The report could not be written: " + exception.Message;
        }
    }

    protected override void OnEnable() => DebugViewManager.AddPage(DrawPage, this);

    private void DrawPage()
    {
        var gui = World.Gui;
        gui.BeginRow();
        problem = gui.TextField(problem, FieldWidth);
        if (gui.Button("Report this problem") && problem.Length > 0) outcome = Report(problem);
        gui.EndRow();
        if (outcome.Length > 0) gui.Label(outcome);
    }
}

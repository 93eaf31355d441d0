/*
 * Turns each line of the engine's log into text and appends it to one static buffer, whose end the
 * debug page and the problem reports read. LogCallbackHandler does this for every line it
 * receives, and also remembers the last exception for the mail button. Log and Latest work without
 * an instance, but the engine's lines arrive only once a Logger has been enabled.
 */
using System.Diagnostics;
using System.Numerics;
using System.Text;

namespace Faceoff.GameCore.Foundation;

/// <summary>Keeps what was logged last, for the developers' overlay and for reports of problems.</summary>
public sealed class Logger : HxInstanceMB<Logger>
{
    private const string Subject = "Faceoff Poker Outriders";
    private const int MAX_URL_SIZE = 2083;
    /// <summary>
    /// The length after a cut, not the upper limit: the buffer grows to 1,250,000 characters before
    /// it is cut back to this.
    /// </summary>
    private const int MaxKept = 1_000_000;
    private const int MaxShown = 8_000;
    private const float ShownHeight = 400f;

    private static readonly StringBuilder Lines = new();

    private Vector2 _logScrollPosition;
    private bool _isShowingLog;
    private string? _lastException;

    private static string FeedbackMailAddress => MachineSettings.Instance.GetString("FEEDBACK_MAIL_ADDRESS", "");

    public static void Log(string message)
    {
        Lines.Append(message).Append("\n\n");
        // Each removal moves all the rest of the text: remove seldom, but many characters at once.
        if (Lines.Length > MaxKept * 5 / 4) Lines.Remove(0, Lines.Length - MaxKept);
    }

    /// <summary>The end of the log.</summary>
    public static string Latest(int length) => Lines.ToString(Math.Max(0, Lines.Length - length), Math.Min(length, Lines.Length));

    /// <summary>Returns a log line as text. Only errors get a stack trace, as creating one takes time.</summary>
    internal static string Describe(LogLine line) => line.Level switch
    {
        LogLevel.Log or LogLevel.Warning => $"{line.Level}: {line.Message}",
        LogLevel.Exception when line.Exception is not null => $"{line.Level}: {line.Exception}",
        _ => $"{line.Level}: {line.Message}\n{new StackTrace(1, fNeedFileInfo: true)}",
    };

    protected override void OnEnable()
    {
        // The qualifier is needed, as plain Log would mean this class's own method.
        Engine.Log.Read(this, LogCallbackHandler);
        DebugViewManager.AddPage(DrawPage, this);
    }

    private static string MailLink(string text)
    {
        // Escaping lengthens the text, for example a line break to the three characters %0A, so
        // fewer characters of the log fit than the limit suggests.
        var link = $"mailto:{FeedbackMailAddress}?subject={Uri.EscapeDataString(Subject)}%20log&body={Uri.EscapeDataString(text)}";
        return link.Length > MAX_URL_SIZE ? link[..MAX_URL_SIZE] : link;
    }

    private void LogCallbackHandler(LogLine line)
    {
        var entry = Describe(line);
        Log(entry);
        // An exception whose message names a SocketException is still logged, but doesn't replace
        // the one offered for mailing.
        if (line.Level == LogLevel.Exception && !line.Message.Contains("SocketException", StringComparison.Ordinal)) _lastException = entry;
    }

    private void DrawPage()
    {
        var gui = World.Gui;
        if (gui.Button(_isShowingLog ? "Hide Log" : "Show Log")) _isShowingLog = !_isShowingLog;
        if (_isShowingLog)
        {
            _logScrollPosition = gui.BeginScroll(_logScrollPosition, World.Machine.Screen.Width, ShownHeight);
            gui.Label(Latest(MaxShown));
            gui.EndScroll();
        }

        gui.BeginRow();
        if (gui.Button("Clear Log")) Lines.Clear();
        // The call that draws the button comes last, so without an exception or an address no
        // button appears. Clearing the log keeps the exception.
        if (_lastException is not null && FeedbackMailAddress.Length > 0 && gui.Button("Email Last Exception"))
        {
            World.Machine.OpenUrl(MailLink(_lastException));
        }

        gui.EndRow();
    }
}

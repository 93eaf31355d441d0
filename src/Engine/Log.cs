namespace Faceoff.Engine;

/// <summary>The kinds of log lines. Filters and log files use these numbers.</summary>
public enum LogLevel
{
    Error = 0,
    Assert = 1,
    Warning = 2,
    Log = 3,
    Exception = 4,
}

/// <summary>One line of the log, with the exception and the object it is about, if any.</summary>
public readonly record struct LogLine(LogLevel Level, string Message, Exception? Exception = null, object? Context = null);

/// <summary>The log, to which all parts of the game write what is meant for developers. Readers subscribe to <see cref="Written"/>.</summary>
public static class Log
{
    public static event Action<LogLine>? Written;

    /// <summary>Lets a component read the log until the component ends.</summary>
    public static void Read(Component reader, Action<LogLine> read)
    {
        Written += read;
        reader.Keep(new Ending(() => Written -= read));
    }

    public static void Info(string message, object? context = null) => Write(new(LogLevel.Log, message, null, context));

    public static void Warning(string message, object? context = null) => Write(new(LogLevel.Warning, message, null, context));

    public static void Error(string message, object? context = null) => Write(new(LogLevel.Error, message, null, context));

    public static void Exception(Exception exception, object? context = null) =>
        Write(new(LogLevel.Exception, $"{exception.GetType().Name}: {exception.Message}", exception, context));

    public static void Write(in LogLine line) => Written?.Invoke(line);
}

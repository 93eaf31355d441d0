using Faceoff.Engine;
using Microsoft.Extensions.Logging;
using LogLevel = Microsoft.Extensions.Logging.LogLevel;

namespace Faceoff.Desktop;

/// <summary>Writes faults of the service, and of the connection to it, into the game's own log. They can come from any thread.</summary>
internal sealed class GameLogger(World world) : ILogger, ILoggerFactory
{
    public bool IsEnabled(LogLevel logLevel) => logLevel >= LogLevel.Warning;

    public void Log<TState>(LogLevel logLevel, EventId eventId, TState state, Exception? exception, Func<TState, Exception?, string> formatter)
    {
        if (!IsEnabled(logLevel)) return;
        var level = exception is not null ? Engine.LogLevel.Exception : logLevel == LogLevel.Warning ? Engine.LogLevel.Warning : Engine.LogLevel.Error;
        var line = new LogLine(level, formatter(state, exception), exception);
        world.Post(() => Engine.Log.Write(line));
    }

    IDisposable? ILogger.BeginScope<TState>(TState state) => null;

    ILogger ILoggerFactory.CreateLogger(string categoryName) => this;

    void ILoggerFactory.AddProvider(ILoggerProvider provider) => throw new NotSupportedException();

    void IDisposable.Dispose()
    {
    }
}

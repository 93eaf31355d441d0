using System.Data.Common;
using System.Security.Cryptography;
using Faceoff.Online.Content;
using Faceoff.Online.Hosting;
using Microsoft.Extensions.Logging.Console;

namespace Faceoff.Online;

/// <summary>Entry point of the online service when it runs as a program of its own.</summary>
public static class Program
{
    public static async Task<int> Main(string[] args)
    {
        SpareBuffers.Keep();
        try
        {
            var settings = Read(args);
            await using var app = OnlineService.Build(settings, static builder =>
            {
                builder.Logging.AddSimpleConsole(static line => (line.SingleLine, line.TimestampFormat) = (true, "yyyy-MM-dd HH:mm:ss "));
                // If the terminal is too slow, drop lines of the log instead of stopping the tables.
                builder.Services.Configure<ConsoleLoggerOptions>(static log => log.QueueFullMode = ConsoleLoggerQueueFullMode.DropWrite);
            });
            await app.StartAsync();
            Console.WriteLine($"The service of Faceoff Poker listens on {string.Join(", ", app.Urls)}");
            await app.WaitForShutdownAsync();
            return 0;
        }
        catch (Exception exception) when (exception is OnlineSettingsException or ContentException or IOException or UnauthorizedAccessException
            or CryptographicException or DbException)
        {
            await Console.Error.WriteLineAsync(exception.Message);
            return 1;
        }
    }

    private static OnlineSettings Read(string[] args)
    {
        try
        {
            var file = new ConfigurationBuilder().AddJsonFile(Path.GetFullPath("appsettings.json"), optional: true).Build();
            var words = new ConfigurationBuilder().AddCommandLine(args).Build();
            // Refuse unknown settings in the file and on the command line. Don't check environment variables: some of them are settings of the game.
            foreach (var setting in file.GetChildren().Concat(words.GetChildren()))
            {
                // Don't refuse sections of the settings file. They have no value of their own, and are for the web server.
                if (setting.Value is not null && !OnlineSettings.Has(setting.Key)) throw new OnlineSettingsException($"{setting.Key}: there is no such setting.");
            }

            return new ConfigurationBuilder().AddConfiguration(file).AddEnvironmentVariables("FACEOFF_").AddConfiguration(words).Build().Get<OnlineSettings>()
                ?? new OnlineSettings();
        }
        catch (Exception exception) when (exception is InvalidOperationException or InvalidDataException)
        {
            throw new OnlineSettingsException(exception.Message);
        }
    }
}

using System.Globalization;
using Faceoff.Game.Player;

namespace Faceoff.Bench.WholeGame;

/// <summary>
/// Lets a simulated player play the built game for hours. At growing intervals, prints the most memory that the game has used in the interval.
/// </summary>
internal static class LongPlay
{
    /// <summary>The factor by which the playing time grows until the next line is printed.</summary>
    private const double Growth = 1.4;

    /// <param name="program">The game's program.</param>
    /// <param name="hours">The hours to play, in the game's own time.</param>
    /// <param name="stepsPerPicture">How many thirtieths of a second the game moves on for each frame drawn at a table; null for normal speed.</param>
    public static void Run(string program, double hours, string? stepsPerPicture)
    {
        var folder = Directory.CreateTempSubdirectory("faceoff-hours").FullName;
        (string Name, string Value)[] player = [("DOTNET_STARTUP_HOOKS", typeof(Regular).Assembly.Location), ("FACEOFF_HURRY", stepsPerPicture ?? "")];
        using (var game = new RunningGame(program, folder, ["--table", "1"], player))
        {
            Console.WriteLine("minutes  whole, MB  own, MB  files  threads  alive, MB  parts  step, ms  tables  hands");
            var (whole, own, next) = (0d, 0d, 1d);
            for (var minutes = 0d; minutes < hours * 60;)
            {
                var report = game.Wait(Regular.Report).Line.Split(Regular.Report)[1].Split(' ', StringSplitOptions.RemoveEmptyEntries);
                minutes = double.Parse(report[0], CultureInfo.InvariantCulture);
                var memory = game.Memory();
                (whole, own) = (Math.Max(whole, memory.Whole), Math.Max(own, memory.Own));
                if (minutes < next && minutes < hours * 60) continue;
                Console.WriteLine(
                    $"{minutes,7:0} {whole,10:0} {own,8:0} {game.CountFiles(),6} {game.CountThreads(),8} {report[1],10} {report[2],6} {report[3],9} {report[4],7} {report[5],6}");
                (whole, own, next) = (0, 0, minutes * Growth);
            }
        }

        Directory.Delete(folder, recursive: true);
    }
}

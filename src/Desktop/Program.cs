/*
 * Reads the options, runs either the game or the gallery, and turns the outcome into an exit code:
 * 0 for a normal end, 2 for a FormatException, 1 for other faults. Run owns the session, the claim
 * on the data folder and the service; they are disposed before Main's handlers show a message.
 */
using Faceoff.Engine;
using Faceoff.GameCore.Backend;
using Faceoff.GameCore.Foundation;
using Faceoff.GameCore.Scenes;
using Faceoff.GameCore.Shell;

namespace Faceoff.Desktop;

/// <summary>Entry point of the game.</summary>
internal static class Program
{
    /// <summary>
    /// Read straight from the process and not from Options, because Write can be called before the
    /// options have been read.
    /// </summary>
    private static readonly bool IsForDevelopers = Environment.GetCommandLineArgs().Contains("--dev");

    private static int Main(string[] words)
    {
        Log.Written += Write;
        try
        {
            var options = Options.Read(words);
            if (options.WantsHelp) Console.WriteLine(Options.Help);
            else Run(options);
            return 0;
        }
        catch (FormatException mistake)
        {
            // Also reached if LocalService finds an unusable service address in the settings, as
            // its constructor throws on this thread.
            Complaint.Show(mistake.Message);
            return 2;
        }
        catch (PlatformNotSupportedException fault)
        {
            Complaint.Show(fault.Message);
            return 1;
        }
        catch (Exception fault)
        {
            Log.Exception(fault);
            // The game's world knows the folder for reports: without a world, write none.
            var report = World.Latest is null ? "" : "\n\n" + HxUserReportManager.Report(fault.ToString());
            Complaint.Show($"Something has gone wrong, and the game has to end: {fault.Message}{report}");
            return 1;
        }
    }

    private static void Run(Options options)
    {
        NativeHeap.Share();
        using var session = new Session(options.Size, options.DataFolder);
        if (!options.ShowsGallery)
        {
            MachineSettings.Check();
            // The claim needs the session's world, which knows the folder. It is null only if
            // another game holds the folder; then no service starts, and the splash screen tells
            // the player. Disposal runs backwards: first the service, then the claim, last the
            // session.
            using var claim = OnlyGame.In(session.World.Machine.DataFolder);
            using var service = claim is null ? null : new LocalService(session.World);
            SplashScene.Open(session.World);
            if (claim is null) session.World.Find<SplashScreen>()!.OnAlreadyOpen();
            if (options.ShotsFolder is null) session.Play();
            else session.Record(options.ShotsFolder, options.Every, options.For);
            // End the game before the lock on its folder is released, as it still writes files.
            session.World.Quit();
            return;
        }

        // The gallery takes no claim and starts no service.
        var tour = new GalleryTour(session);
        if (options is { ShotsFolder: { } all, GalleryPage: null })
        {
            tour.PhotographAll(all);
            return;
        }

        tour.Open(options.GalleryPage);
        if (options.ShotsFolder is { } folder) session.Record(folder, options.Every, options.For);
        else session.Play(tour.Turn);
    }

    /// <summary>Writes the log to the terminal; for players only warnings and errors.</summary>
    private static void Write(LogLine line)
    {
        if (line.Level == LogLevel.Log && !IsForDevelopers) return;
        // An exception is printed in place of the line's message, not after it.
        Terminal.Write(line.Exception is null ? $"{line.Level}: {line.Message}" : $"{line.Level}: {line.Exception}");
    }
}

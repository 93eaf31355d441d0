using System.Diagnostics;

namespace Faceoff.Bench.Rooms;

/// <summary>
/// Starts another process of this program, with the runtime settings of the real service. Processes that simulate players need these settings, too:
/// otherwise, their garbage collections would stop them half of the time, and slow down the service.
/// </summary>
internal static class BenchProcess
{
    /// <param name="isRead">Whether the output goes to this process, and not to the terminal.</param>
    public static Process Start(bool isRead, params string[] args)
    {
        var program = Path.Combine(AppContext.BaseDirectory, "Faceoff.");
        return Process.Start(new ProcessStartInfo("dotnet", ["exec", "--runtimeconfig", $"{program}Online.runtimeconfig.json", $"{program}Bench.dll", .. args])
        {
            RedirectStandardInput = true,
            RedirectStandardOutput = isRead,
        })!;
    }
}

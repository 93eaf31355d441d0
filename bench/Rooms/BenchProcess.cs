using System.Diagnostics;

namespace Faceoff.Bench.Rooms;

/// <summary>
/// Another process of this program, with the runtime settings that the service has for players. Those who play them need these as well: a load that
/// stops half of the time for its own garbage sends in bursts, and takes the processor from what is measured.
/// </summary>
internal static class BenchProcess
{
    /// <param name="isRead">Whether its output comes back here, and not on the terminal.</param>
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

using System.Diagnostics;
using Faceoff.Online;
using Faceoff.Online.Hosting;
using Microsoft.Extensions.DependencyInjection;

namespace Faceoff.Bench.Rooms;

/// <summary>The service alone in a process with its own runtime settings, as it runs for players. It takes any token for a session.</summary>
internal static class BenchService
{
    /// <summary>Prints the service's address. Ends the service when a line of input arrives.</summary>
    public static async Task Run()
    {
        SpareBuffers.Keep();
        var folder = Directory.CreateTempSubdirectory("faceoff-bench").FullName;
        var settings = new OnlineSettings { Address = "http://127.0.0.1:0", DataFolder = folder };
        await using (var service = OnlineService.Build(settings, builder => builder.Services.AddSingleton<ISessionTokens, AnyToken>()))
        {
            await service.StartAsync();
            Console.WriteLine(service.Urls.First());
            Console.ReadLine();
            using var self = Process.GetCurrentProcess();
            Console.WriteLine($"Service: {self.TotalProcessorTime.TotalSeconds:0.0} s of processor time, {self.PeakWorkingSet64 >> 20} MB at most");
            Console.WriteLine(
                $"{GC.GetTotalAllocatedBytes() >> 20:N0} MB allocated, {GC.CollectionCount(0)} collections held it up for {GC.GetTotalPauseDuration().TotalMilliseconds:0} ms");
            await service.StopAsync();
        }

        Directory.Delete(folder, recursive: true);
    }

    private sealed class AnyToken : ISessionTokens
    {
        public Task<string?> UserOf(string token, string address) => Task.FromResult<string?>(token);

        public Task<HashSet<string>> EndedLately() => Task.FromResult<HashSet<string>>([]);
    }
}

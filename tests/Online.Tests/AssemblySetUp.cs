using System.Runtime.CompilerServices;

namespace Faceoff.Online.Tests;

/// <summary>Services, games and tests share the threads of one process here; tests that wait for the disk must not hold up the others.</summary>
internal static class AssemblySetUp
{
    [ModuleInitializer]
    internal static void AddThreads() => ThreadPool.SetMinThreads(64, 64);
}

using System.Reflection;
using BenchmarkDotNet.Configs;
using BenchmarkDotNet.Jobs;
using BenchmarkDotNet.Running;
using BenchmarkDotNet.Toolchains.InProcess.Emit;
using Faceoff.Bench.Rooms;

switch (args)
{
    case ["rooms"]:
        await RoomBench.Run();
        return;
    case ["rooms", var address]:
        RoomLoad.Run(new Uri(address));
        return;
}

// Measured in this process: the tool would look for a project file named like the program.
var config = DefaultConfig.Instance.AddJob(Job.Default.WithToolchain(new InProcessEmitToolchain(new())));
BenchmarkSwitcher.FromAssembly(Assembly.GetExecutingAssembly()).Run(args, config);

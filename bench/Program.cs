using System.Globalization;
using System.Reflection;
using BenchmarkDotNet.Configs;
using BenchmarkDotNet.Jobs;
using BenchmarkDotNet.Running;
using BenchmarkDotNet.Toolchains.InProcess.Emit;
using Faceoff.Bench.Accounts;
using Faceoff.Bench.Economy;
using Faceoff.Bench.Poker;
using Faceoff.Bench.Rooms;
using Faceoff.Bench.Sound;
using Faceoff.Bench.WholeGame;

switch (args)
{
    case ["game"]:
        await GameBench.Run(tables: 10, hands: 5);
        return;
    case ["game", var tables, var hands]:
        await GameBench.Run(int.Parse(tables, CultureInfo.InvariantCulture), int.Parse(hands, CultureInfo.InvariantCulture));
        return;
    case ["tempo"]:
        await TempoBench.Run(faceoffs: 12);
        return;
    case ["tempo", var faceoffs]:
        await TempoBench.Run(int.Parse(faceoffs, CultureInfo.InvariantCulture));
        return;
    case ["pace", var hands, var seed]:
        await PaceBench.Run(int.Parse(hands, CultureInfo.InvariantCulture), int.Parse(seed, CultureInfo.InvariantCulture));
        return;
    case ["footprint"]:
        Footprint.Run("src/Desktop/bin/play/Faceoff.Desktop");
        return;
    case ["footprint", var program]:
        Footprint.Run(program);
        return;
    case ["footprint", var program, var hours]:
        LongPlay.Run(program, double.Parse(hours, CultureInfo.InvariantCulture), stepsPerPicture: null);
        return;
    case ["footprint", var program, var hours, var stepsPerPicture]:
        LongPlay.Run(program, double.Parse(hours, CultureInfo.InvariantCulture), stepsPerPicture);
        return;
    case ["sound"]:
        ClipBench.Run();
        return;
    case ["sound", var hands]:
        await LoudnessBench.Run(int.Parse(hands, CultureInfo.InvariantCulture), file: null);
        return;
    case ["sound", var hands, var file]:
        await LoudnessBench.Run(int.Parse(hands, CultureInfo.InvariantCulture), file);
        return;
    case ["rooms"]:
        await RoomBench.Run();
        return;
    case ["service"]:
        await BenchService.Run();
        return;
    case ["rooms", var address, .. var paces]:
        RoomLoad.Run(new Uri(address), paces.Select(static pace => int.Parse(pace, CultureInfo.InvariantCulture)));
        return;
    case ["table", var address]:
        HonestTable.Run(new Uri(address));
        return;
    case ["accounts", var address, var players]:
        await BusyAccounts.Play(new Uri(address), int.Parse(players, CultureInfo.InvariantCulture));
        return;
    case ["registrations", var address, var strangers]:
        await BusyAccounts.Register(new Uri(address), int.Parse(strangers, CultureInfo.InvariantCulture));
        return;
    case ["pots", var hands]:
        PotBench.Run(int.Parse(hands, CultureInfo.InvariantCulture), seed: 1);
        return;
    case ["pots", var hands, var seed]:
        PotBench.Run(int.Parse(hands, CultureInfo.InvariantCulture), int.Parse(seed, CultureInfo.InvariantCulture));
        return;
    case ["bots", var hands, var seats]:
        BotBench.Run(int.Parse(hands, CultureInfo.InvariantCulture), int.Parse(seats, CultureInfo.InvariantCulture));
        return;
    case ["purse", var players, var days]:
        PurseBench.Run(int.Parse(players, CultureInfo.InvariantCulture), int.Parse(days, CultureInfo.InvariantCulture));
        return;
    case ["growth", var accounts]:
        await GrowthBench.Run(int.Parse(accounts, CultureInfo.InvariantCulture));
        return;
}

// Measured in this process: the tool would look for a project file named like the program.
var config = DefaultConfig.Instance.AddJob(Job.Default.WithToolchain(new InProcessEmitToolchain(new())));
BenchmarkSwitcher.FromAssembly(Assembly.GetExecutingAssembly()).Run(args, config);

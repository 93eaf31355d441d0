/*
 * Chooses what to run by the words on the command line. The switch compares their number and the
 * fixed words among them, starts the matching simulation or measurement, and returns. Whatever
 * matches no case falls through to BenchmarkDotNet with its arguments unchanged. Some cases aren't
 * meant to be typed: they are the entry points of helper processes, which BenchProcess starts from
 * this same program with other arguments.
 */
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

// Written by hand, so a new case in the switch needs a line here, too. The cases for helper
// processes are left out.
const string Help = """
    The whole game:
      footprint [PROGRAM]               what it asks of a player's machine: its start, its memory, the processor's time
      footprint PROGRAM HOURS [STEPS]   the most memory it takes up while somebody plays for so long; bench/README.md tells of the STEPS
      game [TABLES HANDS]               how long frames take in each place, in a window
      sound [HANDS [FILE]]              what is understood of each spoken line; with HANDS, how loud each sound is at a table
    Hands and players:
      pace HANDS SEED                   how long a player waits for bots, and for what
      tempo [FACEOFFS]                  how long a player waits from a faceoff to the next own decision
      bots HANDS SEATS                  what ways to play bring in, and how often bots give up
      tournaments COUNT SEATS           how often ways to play win one
      pots HANDS [SEED]                 whether each chip goes to whom it belongs
      cheats TABLES [SEED]              whether players who lie, and go with that, can take the others' chips
      bank EVENINGS SEED                whether all chips of players with purses are where the hands have brought them
      purse PLAYERS DAYS                how players do who never pay
    The service:
      rooms                             how many events it takes from busy tables, and how long they are on their way
      strangers [MISCHIEF PROGRAM]      what they can do to two honest players, and to its memory; with "alone" behind that, no proxy stands in front
      growth ACCOUNTS                   how long it takes to answer when it has so many
    All else is timed by BenchmarkDotNet: --list flat names it, and --filter '*Name*' runs it.
    """;

// A case fits only if the number of words does, too: "bots 5000" without the seats is no error
// here, but goes to BenchmarkDotNet as its arguments.
switch (args)
{
    case [] or ["--help"]:
        Console.WriteLine(Help);
        return;
    case ["footprint"]:
        // A relative path, so this works from the folder that contains src.
        Footprint.Run("src/Desktop/bin/play/Faceoff.Desktop");
        return;
    case ["footprint", var program]:
        Footprint.Run(program);
        return;
    case ["footprint", var program, var hours]:
        // Hours may be a fraction, with a point in any locale: "0.5" is half an hour.
        LongPlay.Run(program, double.Parse(hours, CultureInfo.InvariantCulture), stepsPerPicture: null);
        return;
    case ["footprint", var program, var hours, var stepsPerPicture]:
        LongPlay.Run(program, double.Parse(hours, CultureInfo.InvariantCulture), stepsPerPicture);
        return;
    case ["game"]:
        await GameBench.Run(tables: 10, hands: 5);
        return;
    case ["game", var tables, var hands]:
        await GameBench.Run(Number(tables), Number(hands));
        return;
    case ["sound"]:
        // Without a number of hands, this is another measurement, of the spoken lines, and not a
        // shorter run of the one below.
        ClipBench.Run();
        return;
    case ["sound", var hands]:
        await LoudnessBench.Run(Number(hands), file: null);
        return;
    case ["sound", var hands, var file]:
        await LoudnessBench.Run(Number(hands), file);
        return;
    case ["pace", var hands, var seed]:
        await PaceBench.Run(Number(hands), Number(seed));
        return;
    case ["tempo"]:
        await TempoBench.Run(faceoffs: 12);
        return;
    case ["tempo", var faceoffs]:
        await TempoBench.Run(Number(faceoffs));
        return;
    case ["bots", var hands, var seats]:
        // BotBench has a fixed seed for its tables, so other numbers of hands give longer or
        // shorter runs, not independent ones.
        BotBench.Run(Number(hands), Number(seats));
        return;
    case ["tournaments", var count, var seats]:
        TournamentBench.Run(Number(count), Number(seats));
        return;
    case ["pots", var hands]:
        // The seed is 1 unless given, so that runs can be compared with each other.
        PotBench.Run(Number(hands), seed: 1);
        return;
    case ["pots", var hands, var seed]:
        PotBench.Run(Number(hands), Number(seed));
        return;
    case ["cheats", var tables]:
        // Table after table gets the next seed: "cheats 100" plays the seeds 1 to 100.
        CheatBench.Run(Number(tables), seed: 1);
        return;
    case ["cheats", var tables, var seed]:
        // Plays a single table again if its printed number is the seed: "cheats 1 42" plays table
        // 42 alone.
        CheatBench.Run(Number(tables), Number(seed));
        return;
    case ["bank", var evenings, var seed]:
        BankBench.Run(Number(evenings), Number(seed));
        return;
    case ["purse", var players, var days]:
        PurseBench.Run(Number(players), Number(days));
        return;
    case ["rooms"]:
        await RoomBench.Run();
        return;
    case ["strangers"]:
        // Without arguments, the service's own program is taken from the folder of this one, and
        // no mischief is named.
        await StrangerBench.Run(mischief: "", Path.Combine(AppContext.BaseDirectory, "Faceoff.Online.dll"), isAlone: false);
        return;
    case ["strangers", var mischief, var program]:
        await StrangerBench.Run(mischief, program, isAlone: false);
        return;
    case ["strangers", var mischief, var program, "alone"]:
        // The pattern needs the word "alone" in the fourth place; any other word there fits no
        // case.
        await StrangerBench.Run(mischief, program, isAlone: true);
        return;
    case ["growth", var accounts]:
        await GrowthBench.Run(Number(accounts));
        return;

    // The processes that "rooms" and "strangers" consist of.
    case ["service"]:
        // Prints its address as the first line of output and runs until it reads a line, so
        // whoever starts it must keep its input open.
        await BenchService.Run();
        return;
    // Shares its first word with the command above, but has an address behind it. The paces are
    // all further words, and there may be none.
    case ["rooms", var address, .. var paces]:
        // Select is lazy: a pace that is no number throws only when RoomLoad goes through them.
        RoomLoad.Run(new Uri(address), paces.Select(Number));
        return;
    case ["table", var address, .. var tokens]:
        // The tokens stay text. BenchService takes any token and uses it as the user's name, so
        // different tokens are different users.
        HonestTable.Run(new Uri(address), tokens);
        return;
    case ["crowd", var address]:
        HonestCrowd.Run(new Uri(address));
        return;
    case ["accounts", var address, var players]:
        await BusyAccounts.Play(new Uri(address), Number(players));
        return;
    case ["registrations", var address, var strangers]:
        await BusyAccounts.Register(new Uri(address), Number(strangers));
        return;
}

// Run the benchmarks in this process. To start another one, BenchmarkDotNet would need a project file with the program's name.
var config = DefaultConfig.Instance.AddJob(Job.Default.WithToolchain(new InProcessEmitToolchain(new())));
// Only reached when no case has returned. BenchmarkSwitcher reads the arguments itself, such as
// --list and --filter.
BenchmarkSwitcher.FromAssembly(Assembly.GetExecutingAssembly()).Run(args, config);

// Takes whole numbers without separators, in any locale: "5000", but not "5,000". Anything else
// throws and ends the program before the run starts.
static int Number(string word) => int.Parse(word, CultureInfo.InvariantCulture);

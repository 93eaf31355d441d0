using Faceoff.Game.Clients;
using Faceoff.Online.Local;
using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.Game.Bank;

/// <summary>A player with a machine, an account, and a game that can be closed, killed and started again.</summary>
internal sealed class Visitor(string name, LocalService service, Random chance) : IDisposable
{
    private readonly LocalRoomNetwork network = new(service.Rooms, () => TimeSpan.FromSeconds(0.2 * chance.NextDouble()));
    private (AccountRequest Request, string User)[] unanswered = [];
    private string folder = NewFolder();
    private TimeSpan frozenUntil;

    public string Name => name;

    /// <summary>The player's game; null while it isn't running.</summary>
    public IGuest? Game { get; private set; }

    public string Account { get; private set; } = "";

    /// <summary>When the player's connection works again.</summary>
    public TimeSpan LineBackAt { get; private set; }

    public void Start() => Game = GameContext.Open<IGuest>(typeof(Guest), name, folder, service, network, chance.Next(), unanswered);

    public void Step(double seconds)
    {
        if (Game is null || service.Clock.Now < frozenUntil) return;
        Game.HasLine = service.IsUp && service.Clock.Now >= LineBackAt;
        Game.Step(seconds);
        if (Account == "") Account = Game.Account ?? "";
    }

    /// <summary>Stops the machine for a while. Then it goes on as if nothing had happened.</summary>
    public void Freeze(TimeSpan time) => frozenUntil = service.Clock.Now + time;

    /// <summary>Breaks the connection. For a while, neither side notices that.</summary>
    public void LoseLine(TimeSpan silence, bool isLastWordLost)
    {
        network.Break(silence, isLastWordLost);
        // An earlier break of the connection may last longer than this one.
        LineBackAt = new(Math.Max(LineBackAt.Ticks, (service.Clock.Now + silence).Ticks));
    }

    /// <summary>From now on, the player gets no messages from the room, but can send messages until the connection breaks.</summary>
    public void Deafen(TimeSpan silence) => network.Deafen(silence);

    /// <summary>Closes the window.</summary>
    public void Close()
    {
        Game!.Dispose();
        unanswered = Game.Unanswered;
        Game = null;
    }

    /// <summary>Ends the process at this very moment. What is on the disk stays as it is.</summary>
    public void Kill(TimeSpan silence)
    {
        var left = NewFolder();
        foreach (var file in Directory.EnumerateFiles(folder)) File.Copy(file, Path.Combine(left, Path.GetFileName(file)));
        unanswered = Game!.Unanswered;
        network.Break(silence, isLastWordLost: false);
        Game.Die();
        Game.Dispose();
        Game = null;
        Directory.Delete(folder, recursive: true);
        folder = left;
    }

    public void Dispose()
    {
        Game?.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    private static string NewFolder() => Directory.CreateTempSubdirectory("faceoff-bank-").FullName;
}

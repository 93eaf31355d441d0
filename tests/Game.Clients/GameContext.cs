using System.Collections.Concurrent;
using System.Reflection;
using System.Runtime.Loader;

namespace Faceoff.Game.Clients;

/// <summary>
/// Room for one more game in this process. The game is full of things there is only one of, so each client has the game's assemblies loaded
/// for itself; what lies between clients, the room service above all, is the same for all. Who is done leaves the copy to the next one. Nothing is
/// unloaded: the run time now and then crashes on code that goes while others run.
/// </summary>
public sealed class GameContext : AssemblyLoadContext
{
    private static readonly string[] Own = ["Faceoff.Engine", "Faceoff.Game", "Faceoff.Game.Bank", "Faceoff.Game.Player", "Faceoff.Game.Tests"];

    private static readonly ConcurrentStack<GameContext> Free = new();

    /// <summary>Makes a client of its own.</summary>
    /// <typeparam name="T">What the test sees of it.</typeparam>
    /// <param name="type">The client's class, as the test knows it.</param>
    /// <param name="arguments">Whatever its constructor takes, of types that all clients share.</param>
    public static T Open<T>(Type type, params object[] arguments)
    {
        var context = Free.TryPop(out var free) ? free : new();
        var assembly = context.LoadFromAssemblyPath(type.Assembly.Location);
        return (T)Activator.CreateInstance(assembly.GetType(type.FullName!, throwOnError: true)!, arguments)!;
    }

    /// <summary>A client is done for good: its copy of the game is free for another.</summary>
    public static void Return(object client) => Free.Push((GameContext)GetLoadContext(client.GetType().Assembly)!);

    protected override Assembly? Load(AssemblyName assemblyName) => Array.IndexOf(Own, assemblyName.Name) < 0
        ? null
        : LoadFromAssemblyPath(Path.Combine(AppContext.BaseDirectory, assemblyName.Name + ".dll"));
}

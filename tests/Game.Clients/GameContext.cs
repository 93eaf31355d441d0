using System.Collections.Concurrent;
using System.Reflection;
using System.Runtime.Loader;

namespace Faceoff.Game.Clients;

/// <summary>
/// One copy of the game's assemblies. The game has many singletons, so each client in this process needs a copy of its own. All clients share the other
/// assemblies, such as the room service. Copies are used again and never unloaded, as the .NET runtime sometimes crashes when it unloads code.
/// </summary>
public sealed class GameContext : AssemblyLoadContext
{
    private static readonly string[] Own = ["Faceoff.Engine", "Faceoff.Game", "Faceoff.Game.Bank", "Faceoff.Game.Player", "Faceoff.Game.Tests"];

    private static readonly ConcurrentStack<GameContext> Free = new();

    /// <summary>Creates a client with its own copy of the game.</summary>
    /// <typeparam name="T">The interface through which tests use the client.</typeparam>
    /// <param name="type">The client's class, which is loaded again from the client's own copy of the game's assemblies.</param>
    /// <param name="arguments">The arguments of the constructor. Their types must come from assemblies of which the process has only one copy.</param>
    public static T Open<T>(Type type, params object[] arguments)
    {
        var context = Free.TryPop(out var free) ? free : new();
        var assembly = context.LoadFromAssemblyPath(type.Assembly.Location);
        return (T)Activator.CreateInstance(assembly.GetType(type.FullName!, throwOnError: true)!, arguments)!;
    }

    /// <summary>Frees a client's copy of the game for another client. To be called when the client is no longer used.</summary>
    public static void Return(object client) => Free.Push((GameContext)GetLoadContext(client.GetType().Assembly)!);

    protected override Assembly? Load(AssemblyName assemblyName) => Array.IndexOf(Own, assemblyName.Name) < 0
        ? null
        : LoadFromAssemblyPath(Path.Combine(AppContext.BaseDirectory, assemblyName.Name + ".dll"));
}

using System.Reflection;
using System.Runtime.Loader;

namespace Faceoff.Game.Clients;

/// <summary>
/// Room for one more game in this process. The game is full of things there is only one of, so each client has the game's assemblies loaded
/// for itself; what lies between clients, the room service above all, is the same for all. It stays loaded: the run time now and then crashes on
/// code that is unloaded while others run.
/// </summary>
public sealed class GameContext(string name) : AssemblyLoadContext(name)
{
    private static readonly string[] Own = ["Faceoff.Engine", "Faceoff.Game", "Faceoff.Game.Player", "Faceoff.Game.Tests"];

    /// <summary>Makes a client of its own.</summary>
    /// <param name="type">The client's class, as the test knows it.</param>
    /// <param name="arguments">Whatever its constructor takes, of types that all clients share.</param>
    public static IGameClient Open(string name, Type type, params object[] arguments)
    {
        var assembly = new GameContext(name).LoadFromAssemblyPath(type.Assembly.Location);
        return (IGameClient)Activator.CreateInstance(assembly.GetType(type.FullName!, throwOnError: true)!, arguments)!;
    }

    protected override Assembly? Load(AssemblyName assemblyName) => Array.IndexOf(Own, assemblyName.Name) < 0
        ? null
        : LoadFromAssemblyPath(Path.Combine(AppContext.BaseDirectory, assemblyName.Name + ".dll"));
}

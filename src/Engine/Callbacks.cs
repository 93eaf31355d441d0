/*
 * Finds by reflection which callbacks a component type overrides, and returns them as combined
 * flags. The first request for a type checks each listed method; later ones take the result from a
 * shared dictionary.
 */
using System.Collections.Concurrent;

namespace Faceoff.Engine;

/// <summary>The callbacks that a component type overrides. Only these are called, so that all others cost no time.</summary>
[Flags]
internal enum Callbacks
{
    None = 0,
    Start = 1,
    Update = 2,
    FixedUpdate = 4,
    LateUpdate = 8,
    Gui = 16,
    FamilyChanged = 32,
}

internal static class CallbacksOf
{
    private static readonly ConcurrentDictionary<Type, Callbacks> Known = new();

    /// <summary>
    /// A new callback needs its own bit and a row here, or it stays undetected.
    /// </summary>
    private static readonly (string Method, Callbacks Flag)[] Methods =
    [
        (nameof(Component.OnStart), Callbacks.Start),
        (nameof(Component.OnUpdate), Callbacks.Update),
        (nameof(Component.OnFixedUpdate), Callbacks.FixedUpdate),
        (nameof(Component.OnLateUpdate), Callbacks.LateUpdate),
        (nameof(Component.OnGui), Callbacks.Gui),
        (nameof(Component.OnFamilyChanged), Callbacks.FamilyChanged),
    ];

    public static Callbacks Type(Type component) => Known.GetOrAdd(component, static type =>
    {
        var found = Callbacks.None;
        foreach (var (method, flag) in Methods)
        {
            const System.Reflection.BindingFlags Any = System.Reflection.BindingFlags.Instance
                | System.Reflection.BindingFlags.Public | System.Reflection.BindingFlags.NonPublic;
            // The lookup returns the most derived version, so an override inherited from an
            // intermediate class counts too.
            if (type.GetMethod(method, Any, [])!.DeclaringType != typeof(Component)) found |= flag;
        }

        return found;
    });
}

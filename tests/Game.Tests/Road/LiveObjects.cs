/*
 * Takes a snapshot of the objects reachable from the static fields of the two game assemblies, by
 * reflection. The constructor does the whole walk: it visits the static fields, then works through
 * a queue in which each newly found object waits for its own fields to be followed. For each
 * object the walk keeps the holder that led to it first, and WayTo goes back along these holders
 * to explain why something is still alive. Later changes in the game need a new instance.
 */
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Faceoff.GameCore.Tests.Road;

/// <summary>All objects that the game keeps alive: those that can be reached from its static fields.</summary>
internal sealed class LiveObjects
{
    private const BindingFlags Declared = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly Assembly[] Game = [typeof(World).Assembly, typeof(GameController).Assembly];
    private static readonly Dictionary<Type, FieldInfo[]> KnownFields = [];

    /// <summary>
    /// Compares by reference, so two equal objects are both followed. A null holder marks a start
    /// at a static field.
    /// </summary>
    private readonly Dictionary<object, (object? Holder, string Field)> found = new(ReferenceEqualityComparer.Instance);
    /// <summary>
    /// First in, first out: objects near a static field are followed first, which keeps the chains
    /// in WayTo short.
    /// </summary>
    private readonly Queue<object> waiting = new();

    public LiveObjects()
    {
        // Static fields of an open generic type can't be read. The bases bring in the closed
        // forms: for a class A derived from Base<A>, Base<A> is kept and Base<T> is dropped.
        var types = Game.SelectMany(static assembly => assembly.GetTypes()).SelectMany(WithBases).Where(static type => !type.ContainsGenericParameters).ToHashSet();
        foreach (var type in types)
        {
            RuntimeHelpers.RunClassConstructor(type.TypeHandle);
            foreach (var field in type.GetFields(Declared | BindingFlags.Static))
            {
                if (!field.IsLiteral && CanRefer(field.FieldType)) Visit(field.GetValue(null), null, $"{type.Name}.{field.Name}");
            }
        }

        while (waiting.TryDequeue(out var holder)) Follow(holder, holder);
    }

    public IEnumerable<object> All => found.Keys;

    /// <summary>Returns the chain of references by which the game keeps an object alive.</summary>
    public string WayTo(object thing)
    {
        var way = new List<string>();
        // The object must be one of All, or the lookup throws.
        for (object? at = thing; at is not null; at = found[at].Holder) way.Add($"{found[at].Field}: {at.GetType().Name}");
        way.Reverse();
        return string.Join(" > ", way);
    }

    private static bool IsOfGame(Type type) => Array.IndexOf(Game, type.Assembly) >= 0;

    private static IEnumerable<Type> WithBases(Type type)
    {
        for (var at = type; at is not null && IsOfGame(at); at = at.BaseType) yield return at;
    }

    /// <summary>
    /// Leaves out types that can't lead to another game object. Other structs stay, as their fields
    /// may hold references.
    /// </summary>
    private static bool CanRefer(Type type) => !type.IsPrimitive && !type.IsEnum && !type.IsPointer && !type.IsByRefLike && type != typeof(string) && type != typeof(decimal);

    private static FieldInfo[] FieldsOf(Type type)
    {
        if (KnownFields.TryGetValue(type, out var known)) return known;
        var fields = new List<FieldInfo>();
        // Reflection doesn't return the private fields of base classes for a derived type, so each
        // level is asked for its own.
        for (var at = type; at is not null; at = at.BaseType)
        {
            fields.AddRange(at.GetFields(Declared | BindingFlags.Instance).Where(static field => CanRefer(field.FieldType)));
        }

        return KnownFields[type] = [.. fields];
    }

    /// <summary>
    /// For a struct, the holder is the object around it, not the boxed copy in value.
    /// </summary>
    private void Follow(object value, object holder)
    {
        if (value is Array array)
        {
            if (!CanRefer(array.GetType().GetElementType()!)) return;
            foreach (var element in array) Visit(element, holder, "[]");
            return;
        }

        foreach (var field in FieldsOf(value.GetType())) Visit(field.GetValue(value), holder, field.Name);
    }

    private void Visit(object? value, object? holder, string field)
    {
        // Each timer refers to all other timers of the process, also to those of earlier games.
        if (value is null or string or MemberInfo or Assembly or Module or Thread or ITimer or Pointer) return;
        // A struct is part of the object that contains it.
        if (value.GetType().IsValueType) Follow(value, holder!);
        else if (found.TryAdd(value, (holder, field))) waiting.Enqueue(value);
    }
}

namespace Faceoff.Engine;

/// <content>All objects in the world, and how to find one.</content>
public sealed partial class World
{
    private readonly List<SceneObject> roots = [];
    private bool anyRetired;

    public IReadOnlyList<SceneObject> Roots => roots;

    internal List<SceneObject> RootList => roots;

    /// <summary>The first active object of this name or path ("Slider/Thumb"), depth first.</summary>
    public SceneObject? Find(string path)
    {
        var slash = path.IndexOf('/');
        return slash < 0 ? Find(roots, path, "") : Find(roots, path.AsSpan(0, slash), path.AsSpan(slash + 1));
    }

    /// <summary>The first component of this kind on an active object, or none.</summary>
    public T? Find<T>()
        where T : class
    {
        foreach (var root in roots)
        {
            if (root.GetInChildren<T>() is { } found) return found;
        }

        return null;
    }

    /// <summary>Every component of this kind on an active object, in the order of the scene.</summary>
    public List<T> FindAll<T>(bool includeInactive = false)
        where T : class
    {
        var found = new List<T>();
        foreach (var root in roots) root.CollectAll(found, below: true, includeInactive);
        return found;
    }

    /// <summary>Loads a scene, beside those that are already there. This takes as many frames as the scene needs.</summary>
    public SceneLoad Load(Scene scene, Component host)
    {
        var load = new SceneLoad(scene);
        host.StartRoutine(load.Run());
        return load;
    }

    private static SceneObject? Find(IReadOnlyList<SceneObject> among, ReadOnlySpan<char> name, ReadOnlySpan<char> rest)
    {
        for (var i = 0; i < among.Count; i++)
        {
            var place = among[i];
            if (!place.IsActiveInHierarchy) continue;
            var found = name.SequenceEqual(place.Name) ? rest.IsEmpty ? place : place.Child(rest) : null;
            if (found is { IsActiveInHierarchy: true } || (found = Find(place.Children, name, rest)) is not null) return found;
        }

        return null;
    }

    internal void Adopt(SceneObject root) => roots.Add(root);

    internal void Release(SceneObject root) => roots.Remove(root);

    internal void NoteRetired() => anyRetired = true;
}

using Faceoff.Engine.Effects;

namespace Faceoff.Engine;

public sealed partial class World
{
    private readonly List<SceneObject> roots = [];
    private bool anyRetired;

    public IReadOnlyList<SceneObject> Roots => roots;

    internal List<SceneObject> RootList => roots;

    /// <summary>What falling things can land on.</summary>
    internal List<Ground> Grounds { get; } = [];

    /// <summary>The first active object of this name or path ("Slider/Thumb"), depth first.</summary>
    public SceneObject? Find(string path)
    {
        var slash = path.IndexOf('/');
        var name = slash < 0 ? path : path[..slash];
        foreach (var root in roots)
        {
            if (!root.IsActiveInHierarchy) continue;
            var start = root.Name == name ? root : root.Descendant(name, includeInactive: false);
            var found = slash < 0 ? start : start?.Child(path.AsSpan(slash + 1));
            if (found is { IsActiveInHierarchy: true }) return found;
        }

        return null;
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

    /// <summary>Brings a scene in beside those that are there, over as many frames as it asks for.</summary>
    public SceneLoad Load(Scene scene, Component host)
    {
        var load = new SceneLoad(scene);
        host.StartRoutine(load.Run());
        return load;
    }

    internal void Adopt(SceneObject root) => roots.Add(root);

    internal void Release(SceneObject root) => roots.Remove(root);

    internal void NoteRetired() => anyRetired = true;
}

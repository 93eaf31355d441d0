namespace Faceoff.GameCore.Scenes;

/// <summary>
/// Base class for objects that the game loads by a path and clones, such as a row of a list. To add one, derive a class from this one; the game finds it by
/// itself.
/// </summary>
public abstract class Prefab
{
    public abstract string Path { get; }

    /// <summary>Adds all prefabs to the resources, which find them by their paths.</summary>
    public static void AddAllTo(Resources resources)
    {
        foreach (var type in typeof(Prefab).Assembly.GetTypes())
        {
            if (!type.IsSubclassOf(typeof(Prefab)) || type.IsAbstract) continue;
            var prefab = (Prefab)Activator.CreateInstance(type)!;
            resources.AddTemplate(prefab.Path, new Template(type.Name, prefab.Build));
        }
    }

    /// <summary>Adds the prefab's components and child objects to an object, which is still inactive.</summary>
    protected abstract void Build(SceneObject root);
}

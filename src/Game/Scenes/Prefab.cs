namespace Faceoff.GameCore.Scenes;

/// <summary>
/// An object that the game loads by its path and clones, such as a row of a list. To add one, derive a class from this one; the game finds it by itself.
/// </summary>
public abstract class Prefab
{
    public abstract string Path { get; }

    /// <summary>Adds all prefabs to the resources, under their paths.</summary>
    public static void AddAllTo(Resources resources)
    {
        foreach (var type in typeof(Prefab).Assembly.GetTypes())
        {
            if (!type.IsSubclassOf(typeof(Prefab)) || type.IsAbstract) continue;
            var prefab = (Prefab)Activator.CreateInstance(type)!;
            resources.AddTemplate(prefab.Path, new Template(type.Name, prefab.Build));
        }
    }

    /// <summary>Builds the prefab in an object that is still inactive.</summary>
    protected abstract void Build(SceneObject root);
}

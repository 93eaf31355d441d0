namespace Faceoff.GameCore.Scenes;

/// <summary>
/// A thing that the game loads by its path and clones: a dialog, a card, a row of a list. To add one, derive a class in a file of its own;
/// the game finds it by itself.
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

    /// <summary>Fills an object that is still inactive.</summary>
    protected abstract void Build(SceneObject root);
}

namespace Faceoff.Engine;

/// <summary>
/// Builds objects that the game needs more than once: a card, a chip, a dialog. An object is inactive while it is built, so that the first callbacks
/// of its components find it complete.
/// </summary>
public sealed class Template(string name, Action<SceneObject> build)
{
    public string Name { get; } = name;

    /// <summary>Returns a template that builds the same object with these additions.</summary>
    public Template With(string name, Action<SceneObject> add) => new(name, made =>
    {
        build(made);
        add(made);
    });

    /// <summary>Builds a new object. Unless it stays inactive, the first callbacks of its components have run when this method returns.</summary>
    public SceneObject Clone(SceneObject? parent = null, bool active = true)
    {
        var copy = new SceneObject(Name, parent, active: false);
        build(copy);
        copy.IsActive = active;
        return copy;
    }
}

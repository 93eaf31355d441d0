namespace Faceoff.Engine;

/// <summary>
/// How to build a thing that the game makes many of, or makes again: a card view, a chip, a dialog. Building fills an inactive object, so
/// that creation callbacks find it complete.
/// </summary>
public sealed class Template(string name, Action<SceneObject> build)
{
    public string Name { get; } = name;

    /// <summary>Returns a template that builds the same and then adds more to it.</summary>
    public Template With(string name, Action<SceneObject> add) => new(name, made =>
    {
        build(made);
        add(made);
    });

    /// <summary>Makes a new one. Unless it is to stay inactive, its creation and enable callbacks have run when this returns.</summary>
    public SceneObject Clone(SceneObject? parent = null, bool active = true)
    {
        var copy = new SceneObject(Name, parent, active: false);
        build(copy);
        copy.IsActive = active;
        return copy;
    }
}

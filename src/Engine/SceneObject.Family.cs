namespace Faceoff.Engine;

/// <content>The object's parent and children.</content>
public sealed partial class SceneObject
{
    private readonly List<SceneObject> children = [];

    public SceneObject? Parent { get; private set; }

    public IReadOnlyList<SceneObject> Children => children;

    /// <summary>The object's place among the children of its parent.</summary>
    public int SiblingIndex
    {
        get => Siblings.IndexOf(this);
        set
        {
            var siblings = Siblings;
            siblings.Remove(this);
            siblings.Insert(value, this);
        }
    }

    /// <summary>All names from the topmost object down to this one, joined by "/".</summary>
    public string Path => Parent is null ? Name : $"{Parent.Path}/{Name}";

    private List<SceneObject> Siblings => Parent?.children ?? World.RootList;

    /// <summary>
    /// Moves the object under another parent, or to the top for null. With <paramref name="keepWorldPose"/>, it stays at its place on the screen.
    /// </summary>
    public void SetParent(SceneObject? parent, bool keepWorldPose = true)
    {
        MustLive();
        if (parent == Parent) return;
        for (var above = parent; above is not null; above = above.Parent)
        {
            if (above == this) throw new InvalidOperationException($"{this} cannot hang under itself");
        }

        parent?.MustLive();
        var (position, rotation, scale) = (Position, Rotation, Scale);
        Siblings.Remove(this);
        Parent = parent;
        Siblings.Add(this);
        MarkMoved();
        if (keepWorldPose) SetWorldPose(position, rotation, scale);
        RefreshActivity();
        TellFamilyChanged();
    }

    /// <summary>The child of this name or path ("Slider/Thumb"), active or not.</summary>
    public SceneObject? Child(ReadOnlySpan<char> path)
    {
        var slash = path.IndexOf('/');
        var name = slash < 0 ? path : path[..slash];
        foreach (var child in children)
        {
            if (name.SequenceEqual(child.Name)) return slash < 0 ? child : child.Child(path[(slash + 1)..]);
        }

        return null;
    }

    /// <summary>The first object of this name below this one, depth first.</summary>
    public SceneObject? Descendant(string name, bool includeInactive = true)
    {
        foreach (var child in children)
        {
            if (!includeInactive && !child.IsActiveInHierarchy) continue;
            if (child.Name == name) return child;
            if (child.Descendant(name, includeInactive) is { } found) return found;
        }

        return null;
    }

    /// <summary>Moves the object and everything below it to a layer.</summary>
    public void SetLayerOfAll(Layer layer)
    {
        Layer = layer;
        foreach (var child in children) child.SetLayerOfAll(layer);
    }

    private void TellFamilyChanged()
    {
        ForEach(components, static component => component.TellFamilyChanged());
        ForEach(children, static child => child.TellFamilyChanged());
    }
}

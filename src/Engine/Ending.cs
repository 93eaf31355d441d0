namespace Faceoff.Engine;

/// <summary>Undoes something once it is disposed of: by a routine's <c>using</c>, or with what began it.</summary>
public sealed class Ending(Action undo) : IDisposable
{
    /// <summary>Has something undone with what began it, as <see cref="Component.Keep"/> says; without that, when the run ends.</summary>
    public static void With(Component? owner, Action undo)
    {
        if (owner is null) World.Current.EndWithWorld(new Ending(undo));
        else owner.Keep(new Ending(undo));
    }

    public void Dispose() => undo();
}

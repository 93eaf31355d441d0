namespace Faceoff.Engine;

/// <summary>Undoes something when it is disposed of: at the end of a routine's <c>using</c>, or together with its owner.</summary>
public sealed class Ending(Action undo) : IDisposable
{
    /// <summary>Undoes a change when the owner ends (see <see cref="Component.Keep"/>), or when the game ends if there is no owner.</summary>
    public static void With(Component? owner, Action undo)
    {
        if (owner is null) World.Current.EndWithWorld(new Ending(undo));
        else owner.Keep(new Ending(undo));
    }

    public void Dispose() => undo();
}

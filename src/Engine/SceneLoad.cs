using System.Collections;

namespace Faceoff.Engine;

/// <summary>A scene on its way into the world, beside those that are there already.</summary>
public sealed class SceneLoad
{
    /// <summary>The progress at which everything is built and only activation is left.</summary>
    public const float Built = 0.9f;

    private readonly Scene scene;

    internal SceneLoad(Scene scene)
    {
        this.scene = scene;
        Root = new SceneObject(scene.Name, active: false);
    }

    /// <summary>What holds the scene's objects. Destroying it unloads the scene; an object moved out from under it stays.</summary>
    public SceneObject Root { get; }

    /// <summary>From 0 to <see cref="Built"/>, then 1 when the scene is active.</summary>
    public float Progress { get; private set; }

    public bool IsDone { get; private set; }

    /// <summary>Set this to false to keep a finished scene inactive.</summary>
    public bool MayActivate { get; set; } = true;

    /// <summary>The routine that builds and activates the scene. <see cref="World.Load"/> starts it.</summary>
    internal IEnumerator Run()
    {
        foreach (var progress in scene.Build(Root))
        {
            Progress = progress * Built;
            yield return NextFrame();
        }

        Progress = Built;
        while (!MayActivate) yield return NextFrame();
        Root.IsActive = true;
        Progress = 1f;
        IsDone = true;
    }

    /// <summary>
    /// Waits for the next frame, and keeps all frames coming meanwhile: a calm game would play only one in four, and the player waits for the
    /// scene.
    /// </summary>
    private object? NextFrame()
    {
        Root.World.Stage.NoteMotion();
        return null;
    }
}

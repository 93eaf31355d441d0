using System.Collections;

namespace Faceoff.Engine;

/// <summary>Loads a scene, beside those that are already there.</summary>
public sealed class SceneLoad
{
    /// <summary>The loading progress when all objects are built but not yet active.</summary>
    public const float Built = 0.9f;

    private readonly Scene scene;

    internal SceneLoad(Scene scene)
    {
        this.scene = scene;
        Root = new SceneObject(scene.Name, active: false);
    }

    /// <summary>The root of the scene's objects. Destroying it unloads the scene. An object that was moved to another parent stays.</summary>
    public SceneObject Root { get; }

    /// <summary>From 0 to <see cref="Built"/>, then 1 when the scene is active.</summary>
    public float Progress { get; private set; }

    public bool IsDone { get; private set; }

    /// <summary>Set this to false to keep the loaded scene inactive.</summary>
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

    /// <summary>Waits for the next frame, and asks for the full frame rate: without motion, the game runs at a quarter of it.</summary>
    private object? NextFrame()
    {
        Root.World.Stage.NoteMotion();
        return null;
    }
}

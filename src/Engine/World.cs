using System.Collections.Concurrent;
using Faceoff.Engine.Audio;
using Faceoff.Engine.Cameras;
using Faceoff.Engine.Device;
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Gui;
using Faceoff.Engine.Input;

namespace Faceoff.Engine;

/// <summary>
/// The whole running game, with its main loop. Each frame has these steps: messages from other threads, clocks and input, fixed steps, first-frame
/// callbacks, update callbacks (in the order of creation), routines (in the order of their start), late-update callbacks, drawing, debug controls,
/// and routines that wait for the end of the frame.
/// </summary>
public sealed partial class World
{
    private readonly ConcurrentQueue<Action> messages = new();
    private readonly List<(FramePhase Phase, Action Run)> services = [];
    private readonly List<(long Serial, Action End)> singletons = [];
    private long serial;

    public World(Machine? machine = null)
    {
        Machine = machine ?? new Machine();
        Localisation = new Localisation(Resources);
        Router = new InputRouter(this);
        _ = new PointerKeys(this);
        Stage = new Stage(this);
        Gui = new GuiCanvas(this);
        Audio = new AudioSystem(Resources);
        Latest = this;
    }

    /// <summary>The world of the current run of the game: the last one that was made.</summary>
    public static World Current => Latest ?? throw new InvalidOperationException("There is no world yet");

    /// <summary>The latest world; null before the first one is made.</summary>
    public static World? Latest { get; private set; }

    /// <summary>The machine on which the game runs, with its screen, pointer and keyboard.</summary>
    public Machine Machine { get; }

    /// <summary>The main clock. All objects use it, except those with another <see cref="SceneObject.Clock"/> on them or above them.</summary>
    public Clock Clock { get; } = new();

    /// <summary>
    /// The random numbers for everything that may differ from player to player: looks, sounds, bots. With a fixed seed, a run can be repeated.
    /// </summary>
    public Random Random { get; set; } = Random.Shared;

    public Resources Resources { get; } = new();

    /// <summary>The game's texts in the player's language.</summary>
    public Localisation Localisation { get; }

    public AudioSystem Audio { get; }

    /// <summary>The triangles of the latest frame. The cameras fill this list in the drawing phase.</summary>
    public DrawList Picture { get; } = new();

    /// <summary>The cameras, and the panels that they show.</summary>
    public Stage Stage { get; }

    /// <summary>Sends pointer events to objects, and knows which is under the pointer, pressed or selected.</summary>
    public InputRouter Router { get; }

    /// <summary>Draws the controls of the debug pages.</summary>
    public GuiCanvas Gui { get; }

    /// <summary>Whether the game is ending. Set before anything is destroyed.</summary>
    public bool IsQuitting { get; private set; }

    /// <summary>How soon the next frame is needed to show all motions smoothly. Player input and messages from other threads need it at once.</summary>
    public Pace Pace => messages.IsEmpty && !Machine.Pointer.IsInUse && !Machine.Keyboard.IsInUse ? Stage.Pace : Pace.Quick;

    internal RoutineRunner Routines { get; } = new();

    /// <summary>Runs the action on the main thread at the start of the next frame. The only call that other threads may make.</summary>
    public void Post(Action message) => messages.Enqueue(message);

    /// <summary>Lets a part of the engine act at this point of every frame.</summary>
    public void At(FramePhase phase, Action run) => services.Add((phase, run));

    /// <summary>Registers an object outside the scene, to be disposed of when the game ends.</summary>
    public void EndWithWorld(IDisposable singleton) => singletons.Add((NextSerial(), singleton.Dispose));

    /// <summary>Runs one frame.</summary>
    /// <param name="seconds">The real time since the last frame.</param>
    public void Step(double seconds)
    {
        for (var waiting = messages.Count; waiting > 0 && messages.TryDequeue(out var message); waiting--) Guard(message);
        Clock.Advance(seconds);
        Machine.BeginFrame();
        Serve(FramePhase.Input);
        while (Clock.TakeFixedStep())
        {
            Call(fixedUpdates, static component => component.OnFixedUpdate());
            Routines.Resume(Wait.Kind.FixedStep);
        }

        StartNewcomers();
        Call(updates, static component => component.OnUpdate());
        Routines.Resume(null);
        Call(lateUpdates, static component => component.OnLateUpdate());
        Picture.Clear();
        Serve(FramePhase.Draw);
        Serve(FramePhase.Gui);
        Routines.Resume(Wait.Kind.EndOfFrame);
        Routines.ForgetEnded();
        ForgetRetired();
    }

    /// <summary>Calls <see cref="Component.OnGui"/> of all components. Only the canvas for debug controls may call this.</summary>
    public void CallGui() => Call(guis, static component => component.OnGui());

    public void Pause(bool paused)
    {
        foreach (var root in roots.ToArray()) root.Pause(paused);
    }

    /// <summary>Destroys all objects, the latest first.</summary>
    public void Quit()
    {
        if (IsQuitting) return;
        IsQuitting = true;
        var all = new List<(long Serial, Action End)>(singletons);
        foreach (var root in roots) Gather(root, all);
        all.Sort(static (a, b) => b.Serial.CompareTo(a.Serial));
        foreach (var (_, end) in all) Guard(end);
    }

    internal long NextSerial() => ++serial;

    private static void Gather(SceneObject from, List<(long Serial, Action End)> all)
    {
        all.Add((from.Serial, from.Destroy));
        foreach (var child in from.Children) Gather(child, all);
    }

    private static void Guard(Action action)
    {
        try
        {
            action();
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
        }
    }

    private void Serve(FramePhase phase)
    {
        // Don't use foreach: a running service may add another service to the list.
        for (var i = 0; i < services.Count; i++)
        {
            if (services[i].Phase == phase) Guard(services[i].Run);
        }
    }
}

using System.Numerics;
using System.Runtime.InteropServices;

namespace Faceoff.Engine.Device;

/// <summary>
/// The mouse or finger in the current frame. Positions are in pixels of <see cref="ScreenInfo"/>, from the bottom left. Input comes from the window,
/// or from a script in tests, and takes effect in the next frame.
/// </summary>
public sealed class Pointer
{
    private readonly List<Touch> fedTouches = [];
    private readonly List<Touch> touches = [];
    private Switches buttons;
    private Vector2 fedPosition;
    private float fedWheel;

    public Vector2 Position { get; private set; }

    /// <summary>How far the pointer has moved since the last frame.</summary>
    public Vector2 Delta { get; private set; }

    /// <summary>How many notches the wheel was turned in this frame. Positive is away from the player.</summary>
    public float Wheel { get; private set; }

    /// <summary>The fingers on the screen, and those that have just left it, marked as ended.</summary>
    public IReadOnlyList<Touch> Touches => touches;

    public bool IsDown(PointerButton button = PointerButton.Primary) => buttons.IsDown((int)button);

    public bool WentDown(PointerButton button = PointerButton.Primary) => buttons.WentDown((int)button);

    public bool WentUp(PointerButton button = PointerButton.Primary) => buttons.WentUp((int)button);

    /// <summary>Whether the player uses keys to move the pointer. False again when the mouse or a finger moves it.</summary>
    public bool IsLedByKeys { get; internal set; }

    public void MoveTo(Vector2 position) => (fedPosition, IsLedByKeys) = (position, false);

    /// <summary>Moves the game's pointer by keys. The system's pointer stays where it is.</summary>
    internal void Steer(Vector2 position) => (fedPosition, IsLedByKeys) = (position, true);

    public void Press(PointerButton button = PointerButton.Primary) => buttons.Feed((int)button, true);

    public void Release(PointerButton button = PointerButton.Primary) => buttons.Feed((int)button, false);

    public void Turn(float notches) => fedWheel += notches;

    /// <summary>Puts a finger down, or moves it.</summary>
    public void Touch(int id, Vector2 position)
    {
        var index = IndexOf(id);
        if (index < 0) fedTouches.Add(new Touch(id, position, TouchPhase.Began));
        else fedTouches[index] = fedTouches[index] with { Position = position };
    }

    /// <summary>Takes a finger off the screen.</summary>
    public void Lift(int id)
    {
        var index = IndexOf(id);
        if (index >= 0) fedTouches[index] = fedTouches[index] with { Phase = TouchPhase.Ended };
    }

    /// <summary>Whether a button or finger is down, or the pointer has new input.</summary>
    internal bool IsInUse => fedPosition != Position || fedWheel != 0f || buttons.AreInUse || fedTouches.Count > 0;

    internal void BeginFrame()
    {
        (Delta, Position) = (fedPosition - Position, fedPosition);
        (Wheel, fedWheel) = (fedWheel, 0);
        buttons.BeginFrame();

        touches.Clear();
        touches.AddRange(CollectionsMarshal.AsSpan(fedTouches));
        fedTouches.RemoveAll(static touch => touch.Phase == TouchPhase.Ended);
        foreach (ref var touch in CollectionsMarshal.AsSpan(fedTouches)) touch = touch with { Phase = TouchPhase.Held };
    }

    private int IndexOf(int id)
    {
        for (var i = 0; i < fedTouches.Count; i++)
        {
            if (fedTouches[i].Id == id) return i;
        }

        return -1;
    }
}

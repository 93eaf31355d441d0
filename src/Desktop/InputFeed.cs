using System.Numerics;
using System.Text;
using Faceoff.Engine.Device;
using Raylib_cs;

namespace Faceoff.Desktop;

/// <summary>Passes the input of mouse, fingers and keyboard on to the game, once a frame.</summary>
internal sealed class InputFeed(Machine machine, GameWindow window) : IDisposable
{
    private static readonly (MouseButton From, PointerButton To)[] Buttons =
    [
        (MouseButton.Left, PointerButton.Primary),
        (MouseButton.Right, PointerButton.Secondary),
        (MouseButton.Middle, PointerButton.Middle),
    ];

    /// <summary>The keys that the game knows, each with the one or two keys of the keyboard that trigger it.</summary>
    private static readonly (Key Key, KeyboardKey One, KeyboardKey Other)[] Keys = [.. AllKeys()];

    /// <summary>The factor for each notch of the mouse wheel. It is lower on macOS, where a swipe on the touchpad is reported as too many notches.</summary>
    private static readonly float PartOfNotch = OperatingSystem.IsMacOS() ? 1 / 3f : 1f;

    private readonly List<int> fingers = [];
    private readonly MousePresses? presses = MousePresses.Open();

    /// <summary>The position of the mouse. The pointer may be elsewhere, as the arrow keys also move it until the mouse is used again.</summary>
    private Vector2 mouse;

    /// <summary>Mouse presses that raylib has not reported yet, or has missed.</summary>
    private int unreported;

    private bool hadFocus;

    public void Dispose() => presses?.Dispose();

    public void Read()
    {
        var pointer = machine.Pointer;
        if (ToScreen(Raylib.GetMousePosition()) is var place && place != mouse) pointer.MoveTo(mouse = place);
        if (Raylib.GetMouseWheelMove() is var notches and not 0f)
        {
            pointer.MoveTo(mouse);
            pointer.Turn(notches * PartOfNotch);
        }

        var hasFocus = Raylib.IsWindowFocused();
        if (hadFocus && !hasFocus) CallOff(pointer);
        hadFocus = hasFocus;

        var reported = 0;
        foreach (var (from, to) in Buttons)
        {
            // Pass on only changes. The Enter key also acts as the left mouse button, and an idle mouse would release this button in each frame.
            if (Raylib.IsMouseButtonPressed(from))
            {
                Press(pointer, to);
                reported++;
            }
            else if (Raylib.IsMouseButtonReleased(from))
            {
                pointer.Release(to);
            }
        }

        if (presses is not null) AddMissedClick(pointer, presses, presses.Take() - reported);
        ReadFingers(pointer);
        ReadKeys(machine.Keyboard);
    }

    /// <summary>
    /// Cancels a click or drag when the window loses the focus. Raylib then reports the buttons as released, which could play a dragged card. So the pointer
    /// is first moved outside the screen, and released there.
    /// </summary>
    private void CallOff(Pointer pointer)
    {
        if (!pointer.IsDown()) return;
        pointer.MoveTo(new(-machine.Screen.Width, -machine.Screen.Height));
        pointer.Release();
    }

    private static IEnumerable<(Key Key, KeyboardKey One, KeyboardKey Other)> AllKeys()
    {
        for (var i = 0; i < 26; i++) yield return (Key.A + i, KeyboardKey.A + i, default);
        for (var i = 0; i < 10; i++) yield return (Key.Digit0 + i, KeyboardKey.Zero + i, default);
        for (var i = 0; i < 12; i++) yield return (Key.F1 + i, KeyboardKey.F1 + i, default);
        yield return (Key.Left, KeyboardKey.Left, default);
        yield return (Key.Right, KeyboardKey.Right, default);
        yield return (Key.Up, KeyboardKey.Up, default);
        yield return (Key.Down, KeyboardKey.Down, default);
        yield return (Key.Home, KeyboardKey.Home, default);
        yield return (Key.End, KeyboardKey.End, default);
        yield return (Key.PageUp, KeyboardKey.PageUp, default);
        yield return (Key.PageDown, KeyboardKey.PageDown, default);
        yield return (Key.Space, KeyboardKey.Space, default);
        yield return (Key.Enter, KeyboardKey.Enter, KeyboardKey.KpEnter);
        yield return (Key.Escape, KeyboardKey.Escape, default);
        yield return (Key.Tab, KeyboardKey.Tab, default);
        yield return (Key.Backspace, KeyboardKey.Backspace, default);
        yield return (Key.Delete, KeyboardKey.Delete, default);
        yield return (Key.Insert, KeyboardKey.Insert, default);
        yield return (Key.Shift, KeyboardKey.LeftShift, KeyboardKey.RightShift);
        yield return (Key.Control, KeyboardKey.LeftControl, KeyboardKey.RightControl);
        yield return (Key.Alt, KeyboardKey.LeftAlt, KeyboardKey.RightAlt);
        yield return (Key.Command, KeyboardKey.LeftSuper, KeyboardKey.RightSuper);
    }

    private static void ReadKeys(Keyboard keyboard)
    {
        // Raylib has one queue for pressed keys and one for typed characters. Read one character for each printing key, so that text and keys such as Tab stay
        // in order.
        while (Raylib.GetKeyPressed() is > 0 and var code)
        {
            if (IsPrinted((KeyboardKey)code)) TypeNext(keyboard);
            foreach (var (key, one, other) in Keys)
            {
                if ((KeyboardKey)code == one || (KeyboardKey)code == other) keyboard.Press(key);
            }
        }

        foreach (var (key, one, other) in Keys)
        {
            if (Raylib.IsKeyPressedRepeat(one) || Raylib.IsKeyPressedRepeat(other)) keyboard.Repeat(key);
            if (!Raylib.IsKeyDown(one) && !Raylib.IsKeyDown(other)) keyboard.Release(key);
        }

        while (TypeNext(keyboard))
        {
        }
    }

    private static bool IsPrinted(KeyboardKey key) => key is (>= KeyboardKey.Space and < KeyboardKey.Escape) or (>= KeyboardKey.Kp0 and < KeyboardKey.KpEnter);

    private static bool TypeNext(Keyboard keyboard)
    {
        if (Raylib.GetCharPressed() is not (> 0 and var code)) return false;
        Span<char> character = stackalloc char[2];
        if (Rune.TryCreate(code, out var rune)) keyboard.Type(character[..rune.EncodeToUtf16(character)]);
        return true;
    }

    /// <summary>Adds a click that raylib has missed: one that is still not reported after a frame.</summary>
    /// <param name="change">The number of presses in this frame, less those that raylib has reported.</param>
    private void AddMissedClick(Pointer pointer, MousePresses presses, int change)
    {
        if (unreported <= 0 || change < 0)
        {
            unreported = change == 0 ? 0 : unreported + change;
            return;
        }

        if (change == 0 && presses.MayStillCome) return;
        unreported = change;
        if (!Raylib.IsWindowFocused() || !Raylib.IsCursorOnScreen()) return;
        // Raylib has missed a press and a release: add both. If the button is down now, the press came last.
        var isDown = Raylib.IsMouseButtonDown(MouseButton.Left);
        if (isDown) pointer.Release();
        Press(pointer, PointerButton.Primary);
        if (!isDown) pointer.Release();
    }

    /// <summary>Presses a button at the position of the mouse, even if keys have moved the pointer elsewhere.</summary>
    private void Press(Pointer pointer, PointerButton button)
    {
        pointer.MoveTo(mouse);
        pointer.Press(button);
    }

    private void ReadFingers(Pointer pointer)
    {
        var count = Raylib.GetTouchPointCount();
        for (var i = fingers.Count - 1; i >= 0; i--)
        {
            if (IsOnScreen(fingers[i], count)) continue;
            pointer.Lift(fingers[i]);
            fingers.RemoveAt(i);
        }

        for (var i = 0; i < count; i++)
        {
            var id = Raylib.GetTouchPointId(i);
            if (!fingers.Contains(id)) fingers.Add(id);
            pointer.Touch(id, ToScreen(Raylib.GetTouchPosition(i)));
        }
    }

    private static bool IsOnScreen(int finger, int count)
    {
        for (var i = 0; i < count; i++)
        {
            if (Raylib.GetTouchPointId(i) == finger) return true;
        }

        return false;
    }

    /// <summary>Converts the window's coordinates, from the top left, to pixels of the game's screen, from the bottom left.</summary>
    private Vector2 ToScreen(Vector2 inWindow)
    {
        var pixels = inWindow * Raylib.GetRenderHeight() / Raylib.GetScreenHeight();
        var fromBottom = new Vector2(pixels.X - window.Viewport.X, Raylib.GetRenderHeight() - pixels.Y - window.Viewport.Y);
        return fromBottom / machine.Screen.PixelScale;
    }
}

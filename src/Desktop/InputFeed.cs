using System.Numerics;
using System.Text;
using Faceoff.Engine.Device;
using Raylib_cs;

namespace Faceoff.Desktop;

/// <summary>Hands on what the player does with mouse, fingers and keys, once a frame.</summary>
internal sealed class InputFeed(Machine machine, GameWindow window)
{
    private static readonly (MouseButton From, PointerButton To)[] Buttons =
    [
        (MouseButton.Left, PointerButton.Primary),
        (MouseButton.Right, PointerButton.Secondary),
        (MouseButton.Middle, PointerButton.Middle),
    ];

    private static readonly (KeyboardKey From, Key To)[] Keys = [.. AllKeys()];

    private readonly List<int> fingers = [];

    public void Read()
    {
        var pointer = machine.Pointer;
        pointer.MoveTo(ToScreen(Raylib.GetMousePosition()));
        pointer.Turn(Raylib.GetMouseWheelMove());
        foreach (var (from, to) in Buttons)
        {
            if (Raylib.IsMouseButtonDown(from)) pointer.Press(to);
            else pointer.Release(to);
        }

        ReadFingers(pointer);
        ReadKeys(machine.Keyboard);
    }

    private static IEnumerable<(KeyboardKey From, Key To)> AllKeys()
    {
        for (var i = 0; i < 26; i++) yield return (KeyboardKey.A + i, Key.A + i);
        for (var i = 0; i < 10; i++) yield return (KeyboardKey.Zero + i, Key.Digit0 + i);
        for (var i = 0; i < 12; i++) yield return (KeyboardKey.F1 + i, Key.F1 + i);
        yield return (KeyboardKey.Left, Key.Left);
        yield return (KeyboardKey.Right, Key.Right);
        yield return (KeyboardKey.Up, Key.Up);
        yield return (KeyboardKey.Down, Key.Down);
        yield return (KeyboardKey.Home, Key.Home);
        yield return (KeyboardKey.End, Key.End);
        yield return (KeyboardKey.PageUp, Key.PageUp);
        yield return (KeyboardKey.PageDown, Key.PageDown);
        yield return (KeyboardKey.Space, Key.Space);
        yield return (KeyboardKey.Enter, Key.Enter);
        yield return (KeyboardKey.KpEnter, Key.Enter);
        yield return (KeyboardKey.Escape, Key.Escape);
        yield return (KeyboardKey.Tab, Key.Tab);
        yield return (KeyboardKey.Backspace, Key.Backspace);
        yield return (KeyboardKey.Delete, Key.Delete);
        yield return (KeyboardKey.Insert, Key.Insert);
        yield return (KeyboardKey.LeftShift, Key.Shift);
        yield return (KeyboardKey.RightShift, Key.Shift);
        yield return (KeyboardKey.LeftControl, Key.Control);
        yield return (KeyboardKey.RightControl, Key.Control);
        yield return (KeyboardKey.LeftAlt, Key.Alt);
        yield return (KeyboardKey.RightAlt, Key.Alt);
        yield return (KeyboardKey.LeftSuper, Key.Command);
        yield return (KeyboardKey.RightSuper, Key.Command);
    }

    private static void ReadKeys(Keyboard keyboard)
    {
        foreach (var (from, to) in Keys)
        {
            if (Raylib.IsKeyPressed(from)) keyboard.Press(to);
            if (Raylib.IsKeyPressedRepeat(from)) keyboard.Repeat(to);
            if (Raylib.IsKeyReleased(from)) keyboard.Release(to);
        }

        Span<char> character = stackalloc char[2];
        while (Raylib.GetCharPressed() is > 0 and var code)
        {
            if (Rune.TryCreate(code, out var rune)) keyboard.Type(character[..rune.EncodeToUtf16(character)]);
        }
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

    /// <summary>From the window's own coordinates, top left first, to pixels of the reported screen, bottom left first.</summary>
    private Vector2 ToScreen(Vector2 inWindow)
    {
        var pixels = inWindow * Raylib.GetRenderHeight() / Raylib.GetScreenHeight();
        var fromBottom = new Vector2(pixels.X - window.Viewport.X, Raylib.GetRenderHeight() - pixels.Y - window.Viewport.Y);
        return fromBottom / machine.Screen.PixelScale;
    }
}

using System.Runtime.InteropServices;

namespace Faceoff.Engine.Device;

/// <summary>
/// The keyboard in the current frame: the state of its keys, and the typed text. Text fields read <see cref="Typed"/>, where an accent and its letter are
/// already one character, and use the keys only for editing.
/// </summary>
public sealed class Keyboard
{
    private const char Tab = '\t';

    private readonly List<char> fedText = [];
    private readonly List<char> text = [];
    private Switches keys;
    private UInt128 fedStrokes, strokes;

    /// <summary>What was typed in this frame.</summary>
    public ReadOnlySpan<char> Typed => CollectionsMarshal.AsSpan(text);

    public bool AnyWentDown => keys.AnyWentDown;

    /// <summary>Whether the key for shortcuts such as copying is held: Control, or Command on a Mac.</summary>
    public bool Shortcut => IsDown(OperatingSystem.IsMacOS() ? Key.Command : Key.Control);

    public bool IsDown(Key key) => keys.IsDown((int)key);

    public bool WentDown(Key key) => keys.WentDown((int)key);

    /// <summary>Whether the key was pressed in this frame, or repeated because it is held: for moving a caret and deleting.</summary>
    public bool Struck(Key key) => (strokes & (UInt128.One << (int)key)) != 0;

    public void Press(Key key)
    {
        keys.Feed((int)key, true);
        Repeat(key);
    }

    public void Repeat(Key key)
    {
        fedStrokes |= UInt128.One << (int)key;
        if (key == Key.Tab) fedText.Add(Tab);
    }

    public void Release(Key key) => keys.Feed((int)key, false);

    public void Type(ReadOnlySpan<char> characters) => fedText.AddRange(characters);

    /// <summary>Whether a key is held, or the next frame will get new keyboard input.</summary>
    internal bool IsInUse => keys.AreInUse || fedStrokes != 0 || fedText.Count > 0;

    /// <summary>Removes and returns the text typed before a Tab, as the rest belongs to another text field.</summary>
    /// <returns>The text before the first Tab, the key that leaves a text field; null if no Tab was typed.</returns>
    internal string? TakeLine()
    {
        var end = text.IndexOf(Tab);
        if (end < 0) return null;
        var line = new string(CollectionsMarshal.AsSpan(text)[..end]);
        text.RemoveRange(0, end + 1);
        return line;
    }

    internal void BeginFrame()
    {
        keys.BeginFrame();
        (strokes, fedStrokes) = (fedStrokes, 0);
        text.Clear();
        text.AddRange(CollectionsMarshal.AsSpan(fedText));
        fedText.Clear();
    }
}

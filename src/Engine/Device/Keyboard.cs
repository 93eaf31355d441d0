using System.Runtime.InteropServices;

namespace Faceoff.Engine.Device;

/// <summary>
/// The keys and the text typed as one frame sees them. Text arrives composed ("é", not an accent and a letter), so text fields read
/// <see cref="Typed"/> and use keys only for editing. Fed like the <see cref="Pointer"/>.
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

    /// <summary>Whether the key went down, or repeated while it was held: for moving a cursor and deleting.</summary>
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

    /// <summary>Whether the next frame will see anything typed or held.</summary>
    internal bool IsInUse => keys.AreInUse || fedStrokes != 0 || fedText.Count > 0;

    /// <summary>Removes and returns the text that was typed before the next Tab, as it belongs to another text field than what follows.</summary>
    /// <returns>Null if no Tab is left in what was typed.</returns>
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

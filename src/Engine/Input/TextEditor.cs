using System.Text;
using Faceoff.Engine.Device;
using Faceoff.Engine.Text;

namespace Faceoff.Engine.Input;

/// <summary>Edits a line of text: typing, moving the caret, selecting and pasting.</summary>
public sealed class TextEditor
{
    private string text = "";

    public string Text
    {
        get => text;
        set
        {
            text = value;
            Caret = Math.Min(Caret, text.Length);
            Other = Math.Min(Other, text.Length);
        }
    }

    /// <summary>The character before which typed text is inserted.</summary>
    public int Caret { get; private set; }

    /// <summary>The other end of the selection. It equals <see cref="Caret"/> if nothing is selected.</summary>
    public int Other { get; private set; }

    /// <summary>The most characters that the text can have; 0 for no limit.</summary>
    public int Limit { get; set; }

    /// <summary>Whether the text is a secret, which must not get out through the clipboard.</summary>
    public bool IsSecret { get; set; }

    private (int From, int To) Selection => (Math.Min(Caret, Other), Math.Max(Caret, Other));

    /// <summary>Moves the caret, and either extends the selection or ends it.</summary>
    public void MoveTo(int character, bool selects = false)
    {
        Caret = Math.Clamp(character, 0, text.Length);
        while (Emoji.GoesOnAt(text, Caret)) Caret++;
        if (!selects) Other = Caret;
    }

    public void SelectAll() => (Other, Caret) = (0, text.Length);

    /// <summary>Handles what was typed in this frame.</summary>
    /// <returns>Whether typing has changed the text.</returns>
    public bool Read(Machine machine)
    {
        var before = text;
        var keyboard = machine.Keyboard;
        if (keyboard.Shortcut) ReadShortcut(machine);
        else if (keyboard.Typed.Length > 0) Insert(keyboard.Typed);

        var selects = keyboard.IsDown(Key.Shift);
        if (keyboard.Struck(Key.Backspace)) Delete(Back(Caret));
        if (keyboard.Struck(Key.Delete)) Delete(Forward(Caret));
        // The dots of a secret always run from left to right.
        var (back, forward) = !IsSecret && ReadingOrder.IsWhollyLeftward(text) ? (Key.Right, Key.Left) : (Key.Left, Key.Right);
        if (keyboard.Struck(back)) MoveTo(selects || Caret == Other ? Back(Caret) : Selection.From, selects);
        if (keyboard.Struck(forward)) MoveTo(selects || Caret == Other ? Forward(Caret) : Selection.To, selects);
        if (keyboard.Struck(Key.Home)) MoveTo(0, selects);
        if (keyboard.Struck(Key.End)) MoveTo(text.Length, selects);
        return text != before;
    }

    private void ReadShortcut(Machine machine)
    {
        var (from, to) = Selection;
        if (machine.Keyboard.WentDown(Key.A)) SelectAll();
        if (machine.Keyboard.Struck(Key.V)) Insert(machine.Clipboard);
        var cuts = machine.Keyboard.WentDown(Key.X);
        if (from == to || IsSecret || !(cuts || machine.Keyboard.WentDown(Key.C))) return;
        machine.Clipboard = text[from..to];
        if (cuts) Insert("");
    }

    /// <summary>Replaces the selection by these characters, as far as the limit allows.</summary>
    public void Insert(ReadOnlySpan<char> characters)
    {
        var (from, to) = Selection;
        var room = Limit > 0 ? Math.Max(0, Limit - (text.Length - (to - from))) : int.MaxValue;
        var added = new StringBuilder();
        foreach (var rune in characters.EnumerateRunes())
        {
            if (!Rune.IsControl(rune) && added.Length + rune.Utf16SequenceLength <= room) added.Append(rune);
        }

        text = string.Concat(text.AsSpan(0, from), added.ToString(), text.AsSpan(to));
        Caret = Other = from + added.Length;
    }

    private void Delete(int end)
    {
        if (Caret == Other) Other = end;
        Insert("");
    }

    private int Back(int character)
    {
        do character--;
        while (Emoji.GoesOnAt(text, character));
        return Math.Max(0, character);
    }

    private int Forward(int character)
    {
        do character++;
        while (Emoji.GoesOnAt(text, character));
        return Math.Min(text.Length, character);
    }
}

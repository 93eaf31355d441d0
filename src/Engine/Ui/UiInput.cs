using System.Numerics;
using Faceoff.Engine.Device;
using Faceoff.Engine.Input;
using Faceoff.Engine.Text;

namespace Faceoff.Engine.Ui;

/// <summary>
/// A field in which the player types one line of text, such as a name. It belongs on the field's widget, together with a collider, and shows the text
/// in a label on a child object. It gets the keyboard input when it is pressed.
/// </summary>
public class UiInput : Component, IPressHandler, IDragHandler, ISelectHandler
{
    private const char Dot = '•';

    /// <summary>More characters than fit into any field. Beyond this distance from the caret, the text isn't even measured.</summary>
    private const int MostShown = 200;

    private readonly TextEditor editor = new();
    private readonly TextBlock shown = new() { IsPlain = true, MaxLines = 1 };
    private UiLabel label = null!;
    private UiCaret caret = null!;
    private string placeholder = "";
    private int firstShown;
    private bool isSubmitting;

    /// <summary>Called after the player has changed the text.</summary>
    public List<Action> Changed { get; } = [];

    /// <summary>Called when the player has pressed and released Enter.</summary>
    public List<Action> Submitted { get; } = [];

    public string Text
    {
        get => editor.Text;
        set
        {
            editor.Text = value;
            if (label is not null) Show();
        }
    }

    /// <summary>The text that is shown while the field is empty.</summary>
    public string Placeholder
    {
        get => placeholder;
        set
        {
            placeholder = value;
            if (label is not null) Show();
        }
    }

    /// <summary>The most characters that the text can have; 0 for no limit.</summary>
    public int CharacterLimit
    {
        get => editor.Limit;
        set => editor.Limit = value;
    }

    /// <summary>Whether dots are shown instead of the characters.</summary>
    public bool IsMasked
    {
        get => editor.IsSecret;
        set
        {
            editor.IsSecret = value;
            if (label is not null) Show();
        }
    }

    /// <summary>Whether the keys go to this field.</summary>
    public bool IsSelected => World.Router.Selected == Object;

    /// <summary>Sends the keyboard input to this field and selects its whole text, so that typing replaces it.</summary>
    public void Select()
    {
        World.Router.Select(Object);
        editor.SelectAll();
        Show();
    }

    /// <summary>Inserts the typed text at once, before Tab takes the keyboard input away from this field.</summary>
    internal void Write(string typed)
    {
        if (typed.Length == 0) return;
        editor.Insert(typed);
        Show();
        Changed.CallAll();
    }

    public void OnPress(bool pressed)
    {
        if (pressed) editor.MoveTo(CharacterUnderPointer());
        Show();
    }

    public void OnDrag(Vector2 delta)
    {
        editor.MoveTo(CharacterUnderPointer(), selects: true);
        Show();
    }

    public void OnSelect(bool selected)
    {
        if (selected) editor.SelectAll();
        isSubmitting = false;
        Show();
    }

    protected internal override void OnCreate()
    {
        label = Object.GetInChildren<UiLabel>(includeInactive: true) ?? throw new InvalidOperationException($"{Object} has no label to type into");
        (label.IsPlain, label.MaxLines, label.Fit, label.Alignment) = (true, 1, TextFit.Overflow, AnchorSide.Left);
        caret = new SceneObject("Caret", label.Object).Add<UiCaret>(caret => (caret.Depth, caret.Size) = (label.Depth + 1, label.Size));
        Show();
    }

    protected internal override void OnUpdate()
    {
        if (!IsSelected) return;
        var (at, other) = (editor.Caret, editor.Other);
        var hasChanged = editor.Read(World.Machine);
        if (hasChanged || at != editor.Caret || other != editor.Other) Show();
        if (hasChanged) Changed.CallAll();

        // Submit the text only when Enter is released: in Korean, the last syllable may arrive after Enter was pressed.
        var keyboard = World.Machine.Keyboard;
        isSubmitting |= keyboard.WentDown(Key.Enter);
        if (!isSubmitting || keyboard.IsDown(Key.Enter)) return;
        isSubmitting = false;
        Submitted.CallAll();
    }

    protected internal override void OnDisable()
    {
        if (!IsSelected) return;
        World.Router.Select(null);
        Show();
    }

    private void Show()
    {
        var isEmpty = editor.Text.Length == 0;
        (shown.Font, shown.Size) = (label.Font, label.FontSize);

        // If the text is longer than the field, show the part around the caret, and as many letters as fit.
        var caretAt = IsSelected ? editor.Caret : 0;
        var start = Math.Max(0, caretAt - MostShown);
        var text = editor.Text.Substring(start, Math.Min(2 * MostShown, editor.Text.Length - start));
        shown.Text = IsMasked ? new string(Dot, text.Length) : text;
        var (first, end) = (Math.Clamp(firstShown, start, caretAt) - start, text.Length);
        while (first > 0 && shown.WidthOf(first - 1, end) <= label.Width) first--;
        while (shown.WidthOf(first, caretAt - start) > label.Width) first++;
        while (Emoji.GoesOnAt(text, first)) first++;
        while (shown.WidthOf(first, end) > label.Width) end--;
        firstShown = start + first;
        shown.Text = shown.Text[first..end];

        label.Text = isEmpty ? placeholder : shown.Text;
        label.Alpha = isEmpty ? 0.5f : 1f;
        caret.Show(IsSelected, PlaceOf(editor.Caret), PlaceOf(editor.Other));
    }

    private float PlaceOf(int character) => shown.CaretBefore(character - firstShown);

    private int CharacterUnderPointer()
    {
        var place = label.PointerPoint().X - label.LocalMin.X;
        // Several characters can end at one place, such as a letter and its accent: the caret goes behind them all.
        var nearest = Enumerable.Range(firstShown, shown.Text.Length + 1).Reverse().MinBy(character => Math.Abs(PlaceOf(character) - place));
        // If the player drags beyond the end of the field, move the caret on to the hidden rest of the text.
        var isBeyond = (place < 0f || place > label.Width) && nearest == firstShown + shown.Text.Length;
        return isBeyond ? nearest + 1 : nearest;
    }
}

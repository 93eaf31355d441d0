using System.Numerics;
using Faceoff.Engine.Device;
using Faceoff.Engine.Input;
using Faceoff.Engine.Text;

namespace Faceoff.Engine.Ui;

/// <summary>
/// A line that the player types into: a name, a password. It sits on the field's widget together with a collider, and shows the text in the
/// label below. The keys go to it after it was pressed.
/// </summary>
public class UiInput : Component, IPressHandler, IDragHandler, ISelectHandler
{
    private const char Dot = '•';

    private readonly TextEditor editor = new();
    private readonly TextBlock whole = new() { IsPlain = true, MaxLines = 1 };
    private UiLabel label = null!;
    private UiCaret caret = null!;
    private string placeholder = "";
    private int firstShown;

    /// <summary>Called after the player has changed the text.</summary>
    public List<Action> Changed { get; } = [];

    /// <summary>Called when the player presses Enter.</summary>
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

    /// <summary>What stands in the field while it is empty.</summary>
    public string Placeholder
    {
        get => placeholder;
        set
        {
            placeholder = value;
            if (label is not null) Show();
        }
    }

    /// <summary>The most characters there may be; 0 is no limit.</summary>
    public int CharacterLimit
    {
        get => editor.Limit;
        set => editor.Limit = value;
    }

    /// <summary>Whether dots stand for the characters.</summary>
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

    /// <summary>Gives the keys to this field.</summary>
    public void Select() => World.Router.Select(Object);

    /// <summary>Puts into the field what the player has typed there before leaving it.</summary>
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
        if (World.Machine.Keyboard.WentDown(Key.Enter)) Submitted.CallAll();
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
        (whole.Font, whole.Size) = (label.Font, label.FontSize);
        whole.Text = IsMasked ? new string(Dot, editor.Text.Length) : editor.Text;

        // A text longer than the field moves so that the caret stays in it.
        var width = label.Width;
        firstShown = IsSelected ? Math.Min(firstShown, editor.Caret) : 0;
        while (whole.PenBefore(editor.Caret) - whole.PenBefore(firstShown) > width) firstShown++;
        var end = whole.Text.Length;
        while (end > firstShown && whole.PenBefore(end) - whole.PenBefore(firstShown) > width) end--;

        label.Text = isEmpty ? placeholder : whole.Text[firstShown..end];
        label.Alpha = isEmpty ? 0.5f : 1f;
        caret.Show(IsSelected, PlaceOf(editor.Caret), Math.Clamp(PlaceOf(editor.Other), 0f, width));
    }

    private float PlaceOf(int character) => whole.PenBefore(character) - whole.PenBefore(firstShown);

    private int CharacterUnderPointer()
    {
        var place = label.PointerPoint().X - label.LocalMin.X;
        var character = firstShown;
        while (character < whole.Text.Length && (PlaceOf(character) + PlaceOf(character + 1)) / 2f < place) character++;
        return character;
    }
}

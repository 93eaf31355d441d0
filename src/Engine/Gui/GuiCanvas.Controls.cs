using System.Drawing;
using Faceoff.Engine.Drawing;

namespace Faceoff.Engine.Gui;

/// <content>The controls. Each takes the next free place; labels and boxes can also be put anywhere.</content>
public sealed partial class GuiCanvas
{
    private const float LeastButtonWidth = 160f;
    private const float LeastFieldWidth = 260f;

    public void Label(string text)
    {
        var room = Current;
        var block = TextOf(text, Skin.Label, room.Width);
        var size = SizeOf(block, Skin.Label);
        Draw(Shifted(room.Take(size.Width, size.Height)), block, Skin.Label);
    }

    public void Label(RectangleF place, string text, GuiStyle? style = null)
    {
        style ??= Skin.Label;
        Draw(Shifted(place), TextOf(text, style, place.Width), style);
    }

    /// <summary>Draws a plain background, on which other controls are easier to read.</summary>
    public void Box(RectangleF place) => Draw(Shifted(place), null, Skin.Box);

    /// <returns>Whether the button has just been clicked.</returns>
    public bool Button(string text, float width = 0f, float height = 0f)
    {
        var style = Skin.Button;
        var size = Measure(text, style);
        var place = Current.Take(width > 0f ? width : Math.Max(LeastButtonWidth, size.Width), height > 0f ? height : size.Height);
        var shown = Shifted(place);
        var isClicked = IsClicked(shown, out var isOver);
        var block = TextOf(text, style, place.Width);
        // Centres the text on a button that is higher than the text needs.
        var slack = Math.Max(0f, place.Height - SizeOf(block, style).Height) / 2f;
        Draw(shown, block, style with { Padding = style.Padding + slack, BottomPadding = style.BottomPadding + slack }, isOver);
        return isClicked;
    }

    /// <returns>The value, reversed if the control has just been clicked.</returns>
    public bool Toggle(bool value, string text)
    {
        var style = Skin.Toggle;
        var size = Measure(text, style);
        var tick = style.LineHeight;
        var place = Shifted(Current.Take(size.Width + tick, size.Height));
        if (IsClicked(place, out var isOver)) value = !value;
        var box = new RectangleF(place.X, place.Y + style.Padding, tick, tick);
        DrawBlock(box, isOver ? Color32.Parse("A8642E") : Skin.Button.Background);
        if (value) DrawBlock(RectangleF.Inflate(box, -tick / 4f, -tick / 4f), style.TextColor);
        Draw(RectangleF.FromLTRB(box.Right, place.Top, place.Right, place.Bottom), TextOf(text, style, 0f), style);
        return value;
    }

    /// <returns>The text as the player has left it.</returns>
    public string TextField(string text, float width = LeastFieldWidth) => Field(text, width, isSecret: false);

    /// <summary>A field that shows dots in place of its text.</summary>
    /// <returns>The text as the player has left it.</returns>
    public string PasswordField(string text) => Field(text, LeastFieldWidth, isSecret: true);

    private string Field(string text, float width, bool isSecret)
    {
        var style = Skin.TextField;
        var place = Shifted(Current.Take(width, style.LineHeight + style.Padding + style.BottomPadding));
        var control = nextControl;
        IsClicked(place, out _);
        if (pressedControl == control && editedControl != control)
        {
            editedControl = control;
            editor.Text = text;
            editor.MoveTo(text.Length);
        }

        var isEdited = editedControl == control;
        if (isEdited && Pointer.WentDown() && pressedControl != control) editedControl = -1;
        if (isEdited)
        {
            (editor.Text, editor.IsSecret) = (text, isSecret);
            editor.Read(world.Machine);
            text = editor.Text;
        }

        var block = TextOf(isSecret ? new string('•', text.Length) : text, style, 0f, isPlain: true);
        Draw(place, block, style, isLit: isEdited);
        if (isEdited) DrawBlock(new(place.X + style.Padding + block.CaretBefore(editor.Caret), place.Y + style.Padding, 2f, style.LineHeight), style.TextColor);
        return text;
    }

    /// <summary>Returns whether the control at this place was clicked in this frame.</summary>
    private bool IsClicked(RectangleF place, out bool isOver)
    {
        var control = nextControl++;
        var visible = RectangleF.Intersect(place, Current.Window);
        solid.Add(visible);
        isOver = visible.Contains(PointerPlace);
        if (isOver && Pointer.WentDown()) pressedControl = control;
        return isOver && Pointer.WentUp() && pressedControl == control;
    }
}

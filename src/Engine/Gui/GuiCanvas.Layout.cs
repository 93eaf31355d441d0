using System.Drawing;
using System.Numerics;
using Faceoff.Engine.Text;

namespace Faceoff.Engine.Gui;

/// <content>Finds places for controls that are given none: one below another, or side by side within a row.</content>
public sealed partial class GuiCanvas
{
    private const float Gap = 6f;
    private const float WheelStep = 60f;

    private readonly List<Area> areas = [new()];
    private int openAreas;
    private readonly List<SizeF> contents = [];
    private int nextScroll;

    private Area Current => areas[openAreas - 1];

    /// <summary>Places the next controls side by side, until <see cref="EndRow"/>.</summary>
    public void BeginRow() => Current.BeginRow();

    public void EndRow() => Current.EndRow();

    public void Space(float pixels) => Current.Take(pixels, pixels);

    /// <summary>Opens a scrolled area. The controls up to <see cref="EndScroll"/> lie in it.</summary>
    /// <param name="window">The visible part of the content, in the coordinates of the controls around it.</param>
    /// <param name="position">How far the content is scrolled.</param>
    /// <param name="sheet">The size of the scrolled content; null to measure the controls in it.</param>
    /// <returns>How far the content is scrolled now. Pass this value in the next frame.</returns>
    public Vector2 BeginScroll(RectangleF window, Vector2 position, SizeF? sheet = null)
    {
        if (nextScroll == contents.Count) contents.Add(default);
        var content = sheet ?? contents[nextScroll];
        var place = Shifted(window);
        var visible = RectangleF.Intersect(place, Current.Window);
        if (visible.Contains(PointerPlace))
        {
            position.Y -= Pointer.Wheel * WheelStep;
            if (pressedControl < 0 && Pointer.IsDown()) position += new Vector2(-Pointer.Delta.X, Pointer.Delta.Y);
        }

        position = Vector2.Clamp(position, Vector2.Zero, Vector2.Max(Vector2.Zero, new(content.Width - window.Width, content.Height - window.Height)));
        solid.Add(visible);
        Open(visible, new(place.X - position.X, place.Y - position.Y), window.Width, nextScroll++);
        return position;
    }

    /// <summary>Opens a scrolled area of this size at the next free place.</summary>
    public Vector2 BeginScroll(Vector2 position, float width, float height) => BeginScroll(Current.Take(width, height), position);

    public void EndScroll()
    {
        contents[Current.Scroll] = Current.Used;
        openAreas--;
    }

    /// <summary>Returns the space that a text needs, including its padding.</summary>
    public SizeF Measure(string text, GuiStyle? style = null)
    {
        style ??= Skin.Label;
        return SizeOf(TextOf(text, style, 0f), style);
    }

    private static SizeF SizeOf(TextBlock text, GuiStyle style) =>
        new(text.PrintedSize.X + style.Padding * 2f, text.PrintedSize.Y + style.Padding + style.BottomPadding);

    private void StartLayout()
    {
        (openAreas, nextScroll) = (0, 0);
        Open(new(0f, 0f, Screen.Width, Screen.Height), PointF.Empty, Screen.Width, scroll: -1);
    }

    private void Open(RectangleF window, PointF origin, float width, int scroll)
    {
        if (openAreas == areas.Count) areas.Add(new());
        areas[openAreas++].Start(window, origin, width, scroll);
    }

    /// <summary>Converts a place in a scrolled area to the screen.</summary>
    private RectangleF Shifted(RectangleF place)
    {
        place.Offset(Current.Origin);
        return place;
    }

    /// <summary>An area that is being filled with controls, and the part of the screen in which it is visible.</summary>
    private sealed class Area
    {
        private PointF pen;
        private float rowHeight;
        private bool isRow;

        public RectangleF Window { get; private set; }

        public PointF Origin { get; private set; }

        public float Width { get; private set; }

        public int Scroll { get; private set; }

        public SizeF Used { get; private set; }

        public void Start(RectangleF window, PointF origin, float width, int scroll)
        {
            (Window, Origin, Width, Scroll, Used) = (window, origin, width, scroll, default);
            (pen, rowHeight, isRow) = (new(Gap, Gap), 0f, false);
        }

        public void BeginRow() => isRow = true;

        public void EndRow()
        {
            pen = new(Gap, pen.Y + rowHeight + Gap);
            (isRow, rowHeight) = (false, 0f);
        }

        public RectangleF Take(float width, float height)
        {
            var place = new RectangleF(pen, new(width, height));
            Used = new(Math.Max(Used.Width, place.Right + Gap), Math.Max(Used.Height, place.Bottom + Gap));
            if (isRow) (pen.X, rowHeight) = (place.Right + Gap, Math.Max(rowHeight, height));
            else pen.Y = place.Bottom + Gap;
            return place;
        }
    }
}

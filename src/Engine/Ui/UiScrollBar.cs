namespace Faceoff.Engine.Ui;

/// <summary>A slider whose thumb shows how much of a list is visible, and which part. It is hidden while there is nothing to scroll.</summary>
public sealed class UiScrollBar : UiSlider
{
    private const float ShortestThumb = 40f;

    private float size = 1f;

    /// <summary>The part of the content that is in view, 0 to 1.</summary>
    public float BarSize
    {
        get => size;
        set
        {
            value = Math.Clamp(value, 0f, 1f);
            if (size == value) return;
            size = value;
            if (IsRunning) Show();
        }
    }

    protected override float ThumbLength => MathF.Min(TrackLength, MathF.Max(ShortestThumb, TrackLength * size));

    /// <summary>Shows the state of a scroll view: how much content lies before the visible part, and how long that part and the whole content are.</summary>
    internal void Show(float before, float window, float content)
    {
        BarSize = content <= 0f ? 1f : window / content;
        if (content > window) Value = before / (content - window);
    }

    protected override void Show()
    {
        if (Thumb is not null)
        {
            if (IsVertical) Thumb.Height = ThumbLength;
            else Thumb.Width = ThumbLength;
            Thumb.Enabled = size < 1f;
        }

        Track.Enabled = size < 1f;
        base.Show();
    }
}

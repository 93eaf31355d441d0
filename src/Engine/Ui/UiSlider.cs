using System.Numerics;
using Faceoff.Engine.Input;

namespace Faceoff.Engine.Ui;

/// <summary>
/// Lets the player choose a value from 0 to 1 by moving a thumb along a track, for example how much to raise. This component belongs on the track's
/// widget, together with a collider.
/// </summary>
public class UiSlider : Component, IPressHandler, IDragHandler
{
    private float value;
    private float grip;

    /// <summary>Called after each change of the value, by the player or the program.</summary>
    public List<Action> Changed { get; } = [];

    public float Value
    {
        get => value;
        set
        {
            var next = Math.Clamp(value, 0f, 1f);
            if (Steps > 1) next = MathF.Round(next * (Steps - 1)) / (Steps - 1);
            if (this.value == next) return;
            this.value = next;
            if (IsRunning) Show();
            Changed.CallAll();
        }
    }

    /// <summary>The number of possible values, including both ends. If it is 0, every value from 0 to 1 is possible.</summary>
    public int Steps { get; set; }

    public bool IsVertical { get; set; }

    /// <summary>Whether the value grows to the left, or downwards.</summary>
    public bool IsInverted { get; set; }

    /// <summary>Covers the track up to the thumb; its pivot must lie at the track's start.</summary>
    public UiWidget? Fill { get; set; }

    public UiWidget? Thumb { get; set; }

    protected UiWidget Track { get; private set; } = null!;

    protected float TrackLength => IsVertical ? Track.Height : Track.Width;

    /// <summary>The thumb's length along the track; by default, the track's thickness.</summary>
    protected virtual float ThumbLength => IsVertical ? Track.Width : Track.Height;

    private float Way => MathF.Max(1f, TrackLength - ThumbLength);

    /// <summary>The place of the thumb's middle, from the left or lower end of the track.</summary>
    private float ThumbPlace => ThumbLength / 2f + Way * (IsInverted ? 1f - value : value);

    public void OnPress(bool pressed)
    {
        if (!pressed) return;
        // A pressed thumb keeps its distance from the pointer, so that it doesn't jump.
        var distance = PointerPlace() - ThumbPlace;
        grip = MathF.Abs(distance) <= ThumbLength / 2f ? distance : 0f;
        FollowPointer();
    }

    public void OnDrag(Vector2 delta) => FollowPointer();

    /// <summary>Moves the thumb and fills the track to match the value.</summary>
    protected virtual void Show()
    {
        var place = ThumbPlace;
        if (Fill is not null)
        {
            var length = IsInverted ? TrackLength - place : place;
            if (IsVertical) Fill.Height = length;
            else Fill.Width = length;
        }

        if (Thumb is null) return;
        var start = Track.LocalMin;
        var middle = Track.LocalPoint(AnchorSide.Center);
        var point = IsVertical ? middle with { Y = start.Y + place } : middle with { X = start.X + place };
        Thumb.Object.LocalPosition = point with { Z = Thumb.Object.LocalPosition.Z };
    }

    protected internal override void OnCreate() => Track = Object.Require<UiWidget>();

    protected internal override void OnEnable() => Show();

    private void FollowPointer()
    {
        var next = (PointerPlace() - grip - ThumbLength / 2f) / Way;
        Value = IsInverted ? 1f - next : next;
    }

    private float PointerPlace()
    {
        var point = Track.PointerPoint() - Track.LocalMin;
        return IsVertical ? point.Y : point.X;
    }
}

using System.Numerics;
using Faceoff.Engine.Art;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes.Table;

/// <summary>Adapts the size of a speech bubble to its text. The tip of the bubble's tail stays in its position.</summary>
public sealed class BubbleShape : Component
{
    /// <summary>The distance from a lower corner of the speech bubble to the tip of its tail.</summary>
    private static readonly Vector2 Tail = new(30f, 6f);

    /// <summary>The speech bubble is this much larger than its text.</summary>
    private static readonly Vector2 Margins = new(42f, 46f);

    /// <summary>The offset from the centre of the text to that of the speech bubble with its tail.</summary>
    private static readonly Vector2 BelowWords = new(0f, -8f);

    private (string Text, Flip Side) shown = ("", Flip.None);

    private UiLabel words = null!;

    public UiSprite Ground { get; set; } = null!;

    protected override void OnCreate()
    {
        words = Object.Require<UiLabel>();
        Ground.Object.LocalPosition = new(BelowWords, 0f);
    }

    protected override void OnLateUpdate()
    {
        if (shown == (words.Text, Ground.Flip)) return;
        shown = (words.Text, Ground.Flip);
        Ground.Size = words.PrintedSize + Margins;
        var place = (Ground.Size / 2f) - Tail - BelowWords;
        Object.LocalPosition = new(Ground.Flip == Flip.Horizontal ? -place.X : place.X, place.Y, 0f);
    }
}

using System.Numerics;
using Faceoff.Engine.Art;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes.Table;

/// <summary>Makes a speech bubble as large as the words on its object. The tail stays where it is: the bubble grows up and away from there.</summary>
public sealed class BubbleShape : Component
{
    /// <summary>Where in its picture the tail ends, from the lower corner beside it.</summary>
    private static readonly Vector2 Tail = new(30f, 6f);

    /// <summary>How much larger than the words the picture is.</summary>
    private static readonly Vector2 Margins = new(42f, 46f);

    /// <summary>From the middle of the words to that of the picture, tail and all.</summary>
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

using System.Numerics;
using Faceoff.Engine.Art;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes.Table;

/// <summary>Adapts the size of a speech bubble to its text. The tip of the bubble's tail stays in its position.</summary>
public sealed class BubbleShape : Component
{
    /// <summary>The position of the tail's tip in the picture, from the nearest lower corner.</summary>
    private static readonly Vector2 Tail = new(30f, 6f);

    /// <summary>How much larger than the text the picture is.</summary>
    private static readonly Vector2 Margins = new(42f, 46f);

    /// <summary>The offset from the text's centre to the centre of the picture, which includes the tail.</summary>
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

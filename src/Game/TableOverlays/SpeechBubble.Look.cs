/*
 * Builds the pooled prefab of a speech bubble: a background whose clicks go to
 * SpeechBubble.OnClick, and a label that Initialise fills.
 */
using System.Numerics;
using Faceoff.Engine.Input;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.TableOverlays;

internal sealed class SpeechBubbleLook : Prefab
{
    /// <summary>The smallest font size, for the longest texts.</summary>
    private const float SmallestWords = 16f;

    /// <summary>
    /// Also sets the spacing in SpeechBubblePanel, where four rows reduce the vertical step to 194
    /// / 4 = 48.5.
    /// </summary>
    public static readonly Vector2 Size = new(240f, 58f);

    public override string Path => SpeechBubbleFactory.PrefabPath;

    protected override void Build(SceneObject root)
    {
        var ground = Parts.Sprite(root, "saying", default, Size);
        var words = Parts.Label(root, "", new(8f, 4f), new(Size.X - 38f, 32f), 22f);
        (words.Alignment, words.SmallestSize) = (AnchorSide.Left, SmallestWords);
        var bubble = root.Add<SpeechBubble>(bubble => bubble.textLabel = words);
        Parts.Clickable(ground, bubble.OnClick);
        // SpeechBubble.SetClickable switches this collider, and Despawn enables it again for the
        // next use.
        bubble.boxColliider = ground.Object.Require<BoxCollider>();
    }
}

using System.Collections;
using System.Numerics;

namespace Faceoff.GameCore.Cards;

/// <summary>A laughing mask in the ring around a player's hero.</summary>
public sealed class PokerFaceProp : RingProp
{
    private const int Laughs = 5;
    private const float Shake = 6f;

    private static readonly Vector3 HiddenMaskLocalPos = new(0f, -150f, 0f);
    private static readonly Vector3 ShownMaskLocalPos = new(0f, 9f, 0f);

    /// <summary>The laughing mask that the Poker Face card shows in its owner's ring.</summary>
    public SceneObject maskTexture { get; set; } = null!;

    /// <summary>Places the mask in the round frame (ring) around a player's hero, still hidden below the frame's edge.</summary>
    public void Position(TableAvatar tableAvatar)
    {
        Object.Position = tableAvatar.HeroHome;
        Object.LocalScale *= tableAvatar.HeroScale.X;
        maskTexture.LocalPosition = HiddenMaskLocalPos;
        CutBy(tableAvatar);
    }

    public IEnumerator ShowMask(float time) => Slide(HiddenMaskLocalPos, ShownMaskLocalPos, time, MyTween.Ease.OutBack);

    public IEnumerator HideMask(float time) => Slide(ShownMaskLocalPos, HiddenMaskLocalPos, time, MyTween.Ease.InBack);

    /// <summary>Shakes the mask in the hero's ring, as if it laughed.</summary>
    public IEnumerator Laugh(float time) => Motion.ValueTo(
        0f, Laughs * MathF.Tau, time, phase => maskTexture.LocalPosition = ShownMaskLocalPos + new Vector3(0f, Shake * MathF.Abs(MathF.Sin(phase)), 0f));

    private IEnumerator Slide(Vector3 from, Vector3 to, float time, MyTween.Ease ease) =>
        Motion.ValueTo(0f, 1f, time, done => maskTexture.LocalPosition = from + ((to - from) * done), ease);
}

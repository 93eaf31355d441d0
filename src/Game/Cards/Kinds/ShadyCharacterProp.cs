using System.Collections;
using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Cards;

/// <summary>A figure in a large hat who hides behind a player's hero.</summary>
public sealed class ShadyCharacterProp : RingProp
{
    private const float MaxLean = 32f;

    private static readonly Vector3 Hidden = new(0f, -230f, 0f);
    private static readonly Vector3 Shown = new(0f, 12f, 0f);

    private float lean;

    /// <summary>The eyes of the figure that hides behind a hero. They look to the right.</summary>
    public UiSprite eyes { get; set; } = null!;

    public UiPanel panel { get; set; } = null!;

    /// <summary>The figure with the large hat. The round frame (ring) around the hero hides the figure's feet.</summary>
    public SceneObject figure { get; set; } = null!;

    /// <param name="side">The side on which the figure leans out: 1 is right, -1 left.</param>
    public void HideBehind(TableAvatar avatar, float side)
    {
        Object.SetLayerOfAll(avatar.hero.Object.Layer);
        panel.Depth = avatar.lastDepth - 1;
        (Object.Position, Object.LocalScale) = (avatar.HeroHome, Object.LocalScale * avatar.bustAnchor.LocalScale.X * new Vector3(side, 1f, 1f));
        (figure.LocalPosition, lean) = (Hidden, -MaxLean);
        CutBy(avatar);
        eyes.Cut = rend.Cut;
    }

    public IEnumerator Rise(float time) => Slide(Hidden, Shown, time);

    public IEnumerator Sink(float time) => Slide(Shown, Hidden, time);

    public IEnumerator Lean(float time) => Turn(0f, lean, time);

    public IEnumerator StandUp(float time) => Turn(lean, 0f, time);

    public override void Reset()
    {
        base.Reset();
        figure.LocalAngles = default;
        eyes.Cut = null;
    }

    private IEnumerator Slide(Vector3 from, Vector3 to, float time) =>
        Motion.ValueTo(0f, 1f, time, done => figure.LocalPosition = Vector3.Lerp(from, to, done), MyTween.Ease.InOutSine);

    private IEnumerator Turn(float from, float to, float time) =>
        Motion.ValueTo(from, to, time, angle => figure.LocalAngles = new(0f, 0f, angle), MyTween.Ease.InOutSine);
}

using System.Collections;
using System.Numerics;
using Faceoff.Engine.Input;

namespace Faceoff.GameCore.TableView;

/// <summary>The wanted poster behind a hero who can be chosen as a target. It grows under the pointer, and falls when the choice is over.</summary>
public sealed class WantedPoster : Component, IHoverHandler
{
    private const float SwingTime = 0.12f;
    private const float ThrownScale = 1.08f;
    private const float PointedAtScale = 1.06f;
    private const float FallTime = 0.35f;
    private const float BelowScreen = -700f;

    private Vector3 home;
    private Routine? move;

    /// <summary>The wanted poster with its texts.</summary>
    public SceneObject poster { get; set; } = null!;

    /// <summary>Shows the wanted poster after a short delay, in which its hero moves in front of the table.</summary>
    public void Pin() => Move(Land());

    public void Drop()
    {
        if (poster.IsActive) Move(Fall());
        else move?.Stop();
    }

    public void OnHover(bool over)
    {
        if (poster.IsActive && move is not { IsRunning: true }) poster.LocalScale = new(over ? PointedAtScale : 1f);
    }

    protected override void OnCreate() => home = poster.LocalPosition;

    protected override void OnDisable() => poster.IsActive = false;

    private void Move(IEnumerator steps)
    {
        move?.Stop();
        move = StartRoutine(steps);
    }

    private IEnumerator Land()
    {
        yield return Wait.Seconds(GameController.Instance.avatarExpansionManager.TimeToMoveInPos * 0.8f);
        (poster.LocalPosition, poster.IsActive) = (home, true);
        SimpleSoundManager.Play(CommonSounds.CARD_DEAL);
        yield return Motion.ValueTo(ThrownScale, 1f, SwingTime, scale => poster.LocalScale = new(scale));
    }

    private IEnumerator Fall()
    {
        yield return Motion.ValueTo(0f, BelowScreen, FallTime, y => poster.LocalPosition = home + new Vector3(0f, y, 0f), MyTween.Ease.InCubic);
        poster.IsActive = false;
    }
}

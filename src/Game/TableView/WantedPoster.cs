using System.Collections;
using System.Numerics;
using Faceoff.Engine.Input;

namespace Faceoff.GameCore.TableView;

/// <summary>The poster that hangs behind a hero who can be chosen. It stands out under the pointer and falls when the choice is over.</summary>
public sealed class WantedPoster : Component, IHoverHandler
{
    private const float SwingTime = 0.12f;
    private const float ThrownScale = 1.08f;
    private const float PointedAtScale = 1.06f;
    private const float FallTime = 0.35f;
    private const float BelowScreen = -700f;

    private Vector3 home;
    private Routine? move;

    /// <summary>The paper with what is on it.</summary>
    public SceneObject poster { get; set; } = null!;

    /// <summary>Hangs the poster up once the heroes stand in their row.</summary>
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

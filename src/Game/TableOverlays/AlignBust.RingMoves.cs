using System.Numerics;
using Faceoff.Engine.Ui;
using Faceoff.GameCore.Scenes.Table;

namespace Faceoff.GameCore.TableOverlays;

/// <content>
/// How a hero leaves the ring around his or her seat, performs in front of the table, and comes back. Each move keeps its tweens in currentManualAnimationId,
/// so that the next move can stop them.
/// </content>
public sealed partial class AlignBust
{
    private const float RingTime = 0.5f;
    private const float TimeToStandUp = 0.2f;
    private const float LeapsASecond = 2.6f;
    private const float LeapHeight = 0.09f;

    /// <summary>The panel that brings the hero to the front while he or she is outside his or her own ring; null at other times.</summary>
    private UiPanel? foreground;

    /// <summary>The other player's seat at which the hero appears; null if there is none.</summary>
    private TableAvatar? host;

    /// <summary>The hero's position when he or she hasn't sunk into the ring.</summary>
    private Vector3 standing;

    private bool hasSunk;
    private bool isStandingUp;

    private static SceneObject Stage => GameController.Instance.heroAbilityAnchor;

    /// <summary>Lowers the hero into the ring, out of sight. Call <see cref="SetManualAnimationOverride"/> first, to stop the hero's animations.</summary>
    public void DisappearThroughRing(float time, Action? onComplete)
    {
        if (!hasSunk) standing = Object.LocalPosition;
        hasSunk = true;
        SimpleSoundManager.Play(CommonSounds.HERO_ABILITY_START);
        Slide(Object.LocalPosition, Lowered(standing), time, onComplete);
    }

    /// <summary>Raises the hero in his or her own ring again.</summary>
    public void ReappearInRing(float time, Vector3 fromRingLocalOffset = default, Action? onComplete = null) =>
        ReappearInRing(GetRingWorldPosition, time, fromRingLocalOffset, onComplete);

    /// <summary>
    /// Raises the hero in another seat's ring, in front of the hero who sits there. The position is that of the seat's <see cref="TableAvatar.bustAnchor"/>.
    /// </summary>
    public void ReappearInRing(Vector3 ringWorldPos, float time, Vector3 fromRingLocalOffset = default, Action? onComplete = null)
    {
        Visit(HostAt(ringWorldPos));
        var size = Object.LocalScale.Y / originalScale.Y;
        Object.Position = ringWorldPos;
        Object.LocalPosition += localRingPosition * size;
        materialHandler.ClippingOrigin = GetOriginPosition;
        standing = Object.LocalPosition + (fromRingLocalOffset * size);
        SimpleSoundManager.Play(CommonSounds.HERO_ABILITY_START);
        Slide(Lowered(standing), standing, time, () =>
        {
            hasSunk = false;
            onComplete?.Invoke();
        });
    }

    /// <summary>Moves the hero to the front of the table, three times as large, until <see cref="HeroAbilityExit"/>.</summary>
    /// <param name="animationNumber">The facial animation to play, as an index in <see cref="animations"/>; any other number for none.</param>
    /// <param name="onComplete">Called when the performance is over.</param>
    public void HeroAbilityIntro(int animationNumber, Action? onComplete)
    {
        SetManualAnimationOverride(true);
        isInOwnRing = false;
        Stage.Get<StageLight>()?.Shine(true);
        DisappearThroughRing(RingTime, () =>
        {
            SimpleSoundManager.Play(CommonSounds.HERO_ABILITY_MID);
            Object.SetLayerOfAll(Layer.UI);
            ComeForward();
            var place = Stage.Position;
            var below = place - new Vector3(0f, 0.5f, 0f);
            Object.Position = below;
            Object.LocalScale = originalScale * scaleMultiplier;
            materialHandler.ClippingOrigin = GetOriginPosition;
            RiseUp(below, place, () =>
            {
                SetManualAnimationOverride(false);
                Perform(animationNumber, onComplete);
            });
        });
    }

    /// <summary>Moves the hero from the front of the table back to the seat.</summary>
    public void HeroAbilityExit(Action? onComplete)
    {
        var place = Object.Position;
        IsRandomIdleAnimation = false;
        SetManualAnimationOverride(true);
        Stage.Get<StageLight>()?.Shine(false);
        SimpleSoundManager.Play(CommonSounds.HERO_ABILITY_FINISH);
        currentManualAnimationId.FreshAdd = MyTween.ValueTo(
            this, place, place + new Vector3(1.5f, 0f, 0f), 1f, now => Object.Position = now, ease: MyTween.Ease.InOutSine, onComplete: InThisMove(() =>
            {
                Object.SetLayerOfAll(Layer.Props);
                GoBack();
                ReappearInRing(RingTime, onComplete: () =>
                {
                    LookAtPos(NeutralWorldPos, 1f, FastEyes, null);
                    isInOwnRing = true;
                    EndMove(onComplete);
                });
            }));
    }

    /// <summary>Lets the hero ride across the screen from right to left, and then come up at the seat again.</summary>
    /// <param name="time">The length of the ride in seconds.</param>
    /// <param name="carry">Moves the horse along with the hero. Receives the hero's position, and the height of the current leap from 0 to 1.</param>
    /// <param name="onComplete">Called when the hero is back at the seat.</param>
    public void GalopAcrossScreen(float time, Action<Vector3, float>? carry, Action? onComplete)
    {
        SetManualAnimationOverride(true);
        var depth = Stage.Position.Z;
        var start = MathUtils.ScreenPercentageToWorldPosition(new(1f, 0f)) with { Z = depth } + Vector3.UnitX;
        var end = MathUtils.ScreenPercentageToWorldPosition(new(0f, 0f)) with { Z = depth } - Vector3.UnitX;
        DisappearThroughRing(RingTime, () =>
        {
            materialHandler.ClippingOrigin = GetOriginPosition with { Y = GetOriginPosition.Y - 1f, Z = depth };
            Object.LocalScale = originalScale * scaleMultiplier;
            Object.Angles = new(0f, 270f, 0f);
            ComeForward();
            SimpleSoundManager.InstanceIfAny?.PlaySoundFadeIn(CommonSounds.GALLOP, 1f);
            currentManualAnimationId.FreshAdd = MyTween.ValueTo(
                this, start, end, time, Ride, ease: MyTween.Ease.InSine, onComplete: InThisMove(() =>
                {
                    GoBack();
                    ReappearInRing(RingTime, onComplete: () => EndMove(onComplete));
                }));
        });

        void Ride(Vector3 now)
        {
            var leap = MathF.Abs(MathF.Sin(LeapsASecond * MathF.PI * (float)Clock.Time));
            Object.Position = now + new Vector3(0f, LeapHeight * leap, 0f);
            carry?.Invoke(Object.Position, leap);
        }
    }

    private void ComeForward(int depth = TableParts.Stage) => (foreground ??= Object.Add<UiPanel>()).Depth = depth;

    private void GoBack()
    {
        (Object.LocalScale, Object.Angles) = (originalScale, new(0f, 180f, 0f));
        foreground?.Destroy();
        foreground = null;
    }

    /// <summary>Returns the seat whose ring is nearest to this position; null if this hero's own ring is there.</summary>
    private TableAvatar? HostAt(Vector3 ring) => ring == GetRingWorldPosition
        ? null
        : GameController.Instance.avatars.MinBy(seat => Vector3.DistanceSquared(seat.bustAnchor.Position, ring));

    /// <summary>Puts the hero into the ring (round frame) of another seat, scaled to fit; null for the hero's own ring.</summary>
    private void Visit(TableAvatar? seat)
    {
        host = seat;
        isInOwnRing = host is null;
        if (host is null)
        {
            foreground?.Destroy();
            foreground = null;
            Object.LocalScale = originalScale;
            return;
        }

        ComeForward(host.GuestDepth);
        Object.LocalScale = originalScale * (host.bustAnchor.Scale.Y / Object.Parent!.Scale.Y);
    }

    /// <summary>Raises the hero into the ring again after an interrupted move.</summary>
    private void StandUp()
    {
        if (!hasSunk || !isInOwnRing) return;
        if (foreground is not null)
        {
            GoBack();
            Object.LocalPosition = Lowered(standing);
            materialHandler.ClippingOrigin = GetRingWorldPosition;
        }

        (hasSunk, isStandingUp) = (false, true);
        Slide(Object.LocalPosition, standing, TimeToStandUp, () => isStandingUp = false);
    }

    /// <summary>Puts the hero back into the ring at once. Called when the hero is disabled outside the ring or during a move.</summary>
    private void ReturnAtOnce()
    {
        if (!isInOwnRing) Object.SetLayerOfAll(Layer.Props);
        GoBack();
        (Object.LocalPosition, joint3Joint.LocalAngles) = (localRingPosition, joint3InitialEuler);
        (host, hasSunk, isStandingUp, isInOwnRing) = (null, false, false, true);
    }

    private void Perform(int animationNumber, Action? onComplete)
    {
        if (animationNumber < 0 || animationNumber >= animations.Length)
        {
            onComplete?.Invoke();
            return;
        }

        // Wait for a second, not for a callback: it would never come if the hero looks elsewhere meanwhile.
        LookAtPos(NeutralWorldPos, 1f, FastEyes, null);
        currentManualAnimationId.FreshAdd = MyTween.Wait(this, 1f, () =>
        {
            PlayAnimation(animations[animationNumber]);
            currentManualAnimationId.FreshAdd = MyTween.Wait(this, 2f, () =>
            {
                IsRandomIdleAnimation = true;
                onComplete?.Invoke();
            });
        });
    }

    /// <summary>Lets the hero jump up: at first a little too high and stretched, then squashed on landing.</summary>
    private void RiseUp(Vector3 from, Vector3 to, Action onComplete)
    {
        const float Time = 0.5f;
        LookAtPos(NeutralWorldPos, 1f, FastEyes, null);

        var (high, low) = (to + new Vector3(0f, 0.1f, 0f), to - new Vector3(0f, 0.02f, 0f));
        currentManualAnimationId.FreshAdd = MyTween.ValueTo(this, 0f, 1f, Time, part => Object.Position = Swing(part, from, high, low, to));

        var tummy = tummyJoint.LocalAngles;
        currentManualAnimationId.Add = MyTween.ValueTo(
            this, tummy + new Vector3(0f, 0f, 62.276f), tummy, 0.58f * Time, now => tummyJoint.LocalAngles = now, ease: MyTween.Ease.InOutSine);

        var size = Object.LocalScale;
        var (stretched, squashed) = (size with { Y = size.Y + 0.2f }, size with { Y = size.Y - 0.2f });
        currentManualAnimationId.Add = MyTween.ValueTo(this, 0f, 1f, Time, part =>
        {
            var height = Swing(part, size, stretched, squashed, size).Y;
            var width = MathUtils.VolumePreservation(height, size.Y);
            Object.LocalScale = new(width, height, width);
        });

        joint3Joint.LocalAngles = joint3InitialEuler + new Vector3(0f, 0f, 44.551f);
        currentManualAnimationId.Add = MyTween.Wait(this, 0.29f * Time, () => Settle(0.27f * Time, onComplete));
    }

    /// <summary>Ends the hero's jump: brings the chin back, with a small nod.</summary>
    private void Settle(float time, Action onComplete)
    {
        var rest = joint3InitialEuler;
        var over = rest - new Vector3(0f, 0f, 2f);
        currentManualAnimationId.FreshAdd = MyTween.ValueTo(
            this, rest + new Vector3(0f, 0f, 44.551f), rest, time, now => joint3Joint.LocalAngles = now, ease: MyTween.Ease.InSine,
            onComplete: InThisMove(() => currentManualAnimationId.FreshAdd = MyTween.ValueTo(
                this, 0f, 1f, time / 2f, part => joint3Joint.LocalAngles = Vector3.Lerp(rest, over, 1f - MathF.Abs(1f - 2f * part)),
                ease: MyTween.Ease.OutSine, onComplete: InThisMove(() =>
                {
                    LookAtPos(NeutralWorldPos, 0f, FastEyes, null);
                    onComplete();
                }))));
    }

    private static Vector3 Swing(float part, Vector3 from, Vector3 high, Vector3 low, Vector3 to) => part switch
    {
        < 0.6f => Vector3.Lerp(from, high, part / 0.6f),
        < 0.8f => Vector3.Lerp(high, low, (part - 0.6f) / 0.2f),
        _ => Vector3.Lerp(low, to, (part - 0.8f) / 0.2f),
    };

    private Vector3 Lowered(Vector3 place) => place with { Y = place.Y - (yLocalTranslation * Object.LocalScale.Y / originalScale.Y) };

    private void Slide(Vector3 from, Vector3 to, float time, Action? onComplete) =>
        currentManualAnimationId.FreshAdd = MyTween.ValueTo(this, from, to, time, now => Object.LocalPosition = now, onComplete: InThisMove(onComplete));
}

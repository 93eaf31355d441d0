/*
 * Lets the mechanical arm punch a player's hero and times the effects to its hits. Steps places
 * the arm, draws it back, and then repeats strike, flat glove and retraction. Each hit calls Land
 * on one shared Blows, which is disposed of before the arm, in reverse order of creation.
 */
using System.Collections;
using System.Numerics;

namespace Faceoff.GameCore.Cards;

/// <summary>The mechanical arm comes up from below, wears a boxing glove, and strikes three times.</summary>
public sealed class BrawlAnimation : ActionCardAnimationBase
{
    private const int Punches = 3;
    private const float TimeToAim = 0.4f;
    private const float PunchTime = 0.05f;
    private const float RetractionTime = 0.2f;
    private const float PullBackStrength = 0.2f;
    private const float TiltTime = 0.5f;
    private const float TiltAngle = -45f;
    private const int TiltAxis = 2;
    private const float PitchVariation = 0.1f;
    private const float FlatTime = 0.05f;

    private static readonly AnimationPositioning Shoulder = new(Engine.Ui.AnchorSide.Bottom, new(26f, -110f, 0f));
    private static Vector3 Chin => AtTable(0f, -0.1f);

    protected override IEnumerator Steps(object? otherData)
    {
        // `otherData` must be the punched Player; anything else makes this line throw.
        var victim = Seat(((Player)otherData!).localSeatIndex);
        using var arm = MechanicalArm.Take();
        arm.ChangeGlove(MechanicalArm.GloveTypes.Boxing);
        arm.ManualRelocateWholeRig(Shoulder.GetWorldVirtualOffsetPosition());
        using var blows = new Blows(victim);
        var target = victim.HeroHome + Chin;
        // This lies a fifth of the way from the target to the arm, so the arm must already be at
        // its shoulder: from 10 units away, it draws back 2.
        var drawn = Vector3.Lerp(target, arm.Object.Position, PullBackStrength);
        yield return arm.GoToTarget(drawn, TimeToAim, ease: MyTween.Ease.OutBack);
        for (var punch = 1; punch <= Punches; punch++)
        {
            yield return arm.GoToTarget(target, PunchTime, ease: MyTween.Ease.Linear);
            SimpleSoundManager.Play(CommonSounds.PUNCH)?.SetRandomPitch(PitchVariation);
            victim.currentBust?.TiltHead(TiltTime, TiltAngle, TiltAxis, null);
            arm.Glove.Hit(true);
            blows.Land(target, isLast: punch == Punches);
            // The caller's follow-up action waits for the last hit, so that its result doesn't
            // show during the earlier punches.
            if (punch == Punches) InvokeNextIntermediateAction();
            yield return Wait.Seconds(FlatTime);
            arm.Glove.Hit(false);
            yield return arm.GoToTarget(drawn, RetractionTime);
        }

        yield return arm.GoHome(TimeToAim, MyTween.Ease.InCubic);
    }
}

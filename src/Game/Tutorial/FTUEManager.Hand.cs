/*
 * Turns the script's hand commands into steps for the pointing hand. ProgramHand carries out the
 * commands for looping, playing, stopping and clearing at once, and lets StepsOf build the steps
 * for the others, which it adds to the hand's queue. Targets are looked up by name while the steps
 * are built, so an object has to be findable by then, and a step doesn't follow it if it moves
 * later.
 */
using System.Numerics;

namespace Faceoff.GameCore.Tutorial;

/// <content>The script's commands for the tutorial's pointing hand.</content>
public sealed partial class FTUEManager
{
    private const float PressTime = 0.3f;
    private const float DragTime = 0.8f;

    /// <summary>How far the pointing hand drags the thumb of the bet slider.</summary>
    private static readonly Vector2 ThumbWay = new(120f, 0f);

    /// <summary>Moves the pointing hand to the left of the button's amount.</summary>
    private static readonly Vector2 BesideSum = new(-55f, 0f);

    /// <summary>
    /// Returned when a name in a command is wrong: the mistake is logged, nothing is queued, and
    /// the script goes on.
    /// </summary>
    private static readonly InstructionHandAction[] NoSteps = [];

    private void ProgramHand(FTUECommandType command, string[] words)
    {
        switch (command)
        {
            case FTUECommandType.InstructionHandSetLoop:
                instructionHand.Loop = bool.Parse(words[0]);
                break;
            case FTUECommandType.InstructionHandPlay:
                instructionHand.Play();
                break;
            case FTUECommandType.InstructionHandStop:
                instructionHand.Stop();
                break;
            case FTUECommandType.InstructionHandClear:
                instructionHand.Clear();
                break;
            default:
                // Only adds to the queue; the script's next line doesn't wait for the hand to
                // perform these steps.
                instructionHand.AddAnimationsToQueue(StepsOf(command, words));
                break;
        }
    }

    /// <summary>
    /// The words are read by position. Moves to an object take time, delay, ease, object name, x
    /// and y. A missing word or a malformed number throws, and TryExecute ends the tutorial.
    /// </summary>
    private IEnumerable<InstructionHandAction> StepsOf(FTUECommandType command, string[] words) => command switch
    {
        FTUECommandType.InstructionHandShow => [new InstructionHandActionShow(Float(words[0]))],
        FTUECommandType.InstructionHandHide => [new InstructionHandActionHide(Float(words[0]))],
        FTUECommandType.InstructionHandWait => [new InstructionHandActionWait(Float(words[0]))],
        FTUECommandType.InstructionHandClick => [new InstructionHandActionClick()],
        FTUECommandType.InstructionHandUnclick => [new InstructionHandActionUnclick()],
        FTUECommandType.InstructionHandFlip => [new InstructionHandActionFlip(bool.Parse(words[0]), bool.Parse(words[1]))],
        FTUECommandType.InstructionHandMoveAbsolute => Move(words, static (time, delay, ease, system, place) =>
            new InstructionHandActionMoveAbsolute(time, delay, ease, system, place)),
        FTUECommandType.InstructionHandMoveRelative => Move(words, static (time, delay, ease, system, place) =>
            new InstructionHandActionMoveRelative(time, delay, ease, system, place)),
        FTUECommandType.InstructionHandMoveButton => MoveTo(words, INSTRUCTION_HAND_BUTTON_OFFSET),
        FTUECommandType.InstructionHandMoveGO => MoveTo(words, Vector2.Zero),
        FTUECommandType.InstructionHandHighlightButtonPreset => PressButton(words),
        FTUECommandType.InstructionHandBettingPreset => Bet(),
        _ => throw new NotSupportedException($"{command} is not written by name"),
    };

    /// <summary>
    /// The words are time, delay, ease, coordinate system, x and y, as in
    /// "0.8,0,Linear,Local,120,0". The two enumeration names are checked before the numbers are
    /// parsed.
    /// </summary>
    private static InstructionHandAction[] Move(
        string[] words, Func<float, float, MyTween.Ease, MyTween.CoordinateSystem, Vector2, InstructionHandAction> make)
    {
        if (!IsEase(words[2], out var ease)) return NoSteps;
        if (TryParseName(words[3], out MyTween.CoordinateSystem system)) return [make(Float(words[0]), Float(words[1]), ease, system, Place(words, 4))];
        HxDebug.LogErrorSF("InstructionHandMove: '{0}' is not a member of the MyTween.CoordinateSystem enumeration.", words[3]);
        return NoSteps;
    }

    /// <summary>Returns the step that moves the pointing hand to an object's position plus an offset.</summary>
    private InstructionHandAction[] MoveTo(string[] words, Vector2 offset) =>
        IsEase(words[2], out var ease) && IsThere(words[3], out var target) ? [Go(Float(words[0]), Float(words[1]), target + offset + Place(words, 4), ease)] : NoSteps;

    /// <summary>
    /// The words are the object's name, x and y. The hand is put in place in zero time before it is
    /// shown, so it doesn't appear elsewhere first.
    /// </summary>
    private InstructionHandAction[] PressButton(string[] words) => IsThere(words[0], out var target)
        ?
        [
            Go(0f, 0f, target + INSTRUCTION_HAND_BUTTON_OFFSET + Place(words, 1)), new InstructionHandActionShow(0f),
            .. Press(), new InstructionHandActionWait(PressTime),
        ]
        : NoSteps;

    /// <summary>The pointing hand drags the bet slider, confirms the bet, and returns.</summary>
    private IEnumerable<InstructionHandAction> Bet()
    {
        // The scale is applied to the fixed offsets and distances but not to the looked-up
        // positions. At a scale of 0.5 the hand drags the thumb by 60 instead of 120.
        var scale = SafeAreaHelper.Instance.AnchorScaleCalculateScale();
        if (!IsThere("BetSlider/Thumb", out var thumb)) yield break;
        // Kept for the last step, which brings the hand back to where it began, so that a repeat
        // starts without a jump.
        var start = thumb + (INSTRUCTION_HAND_BUTTON_OFFSET * scale);
        yield return Go(0f, 0f, start);
        yield return new InstructionHandActionUnclick();
        yield return new InstructionHandActionShow(0f);
        yield return new InstructionHandActionWait(PressTime);
        yield return new InstructionHandActionClick();
        // A relative move, because the hand starts on the thumb and only the distance matters. It
        // comes between click and unclick, so the hand looks pressed while it drags.
        yield return new InstructionHandActionMoveRelative(DragTime, PressTime, MyTween.Ease.Linear, MyTween.CoordinateSystem.Local, ThumbWay * scale);
        yield return new InstructionHandActionWait(PressTime);
        yield return new InstructionHandActionUnclick();
        // The steps yielded so far remain valid without the confirm button: the hand then shows
        // only the drag.
        if (!IsThere("ButtonConfirm", out var confirm)) yield break;
        yield return Go(DragTime, PressTime, confirm + ((INSTRUCTION_HAND_BUTTON_OFFSET + BesideSum) * scale));
        yield return new InstructionHandActionWait(PressTime);
        foreach (var step in Press()) yield return step;
        yield return new InstructionHandActionWait(PressTime);
        yield return Go(DragTime, PressTime, start);
    }

    private static InstructionHandAction[] Press() =>
        [new InstructionHandActionClick(), new InstructionHandActionWait(PressTime), new InstructionHandActionUnclick()];

    /// <summary>
    /// Uses local coordinates, the ones in which the callers' targets from PlaceOf are given.
    /// </summary>
    private static InstructionHandActionMoveAbsolute Go(float time, float delay, Vector2 place, MyTween.Ease ease = MyTween.Ease.Linear) =>
        new(time, delay, ease, MyTween.CoordinateSystem.Local, place);

    /// <summary>
    /// On failure the place is (0, 0), which is also a possible position, so callers have to test
    /// the result.
    /// </summary>
    private bool IsThere(string name, out Vector2 place)
    {
        var target = World.Find(name);
        place = target is null ? default : instructionHand.PlaceOf(target);
        if (target is null) HxDebug.LogErrorSF("InstructionHandMove: Could not find '{0}'. Is it Active???", name);
        return target is not null;
    }

    private static bool IsEase(string name, out MyTween.Ease ease)
    {
        if (TryParseName(name, out ease)) return true;
        HxDebug.LogErrorSF("InstructionHandMove: '{0}' is not a member of the MyTween.Ease enumeration.", name);
        return false;
    }

    /// <summary>
    /// Reads two successive words as x and y: with first = 4, words 4 and 5. Both are required,
    /// even for no offset.
    /// </summary>
    private static Vector2 Place(string[] words, int first) => new(Float(words[first]), Float(words[first + 1]));
}

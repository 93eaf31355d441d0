using System.Numerics;
using Faceoff.GameCore.Scenes.Table;

namespace Faceoff.GameCore.Tutorial;

/// <summary>
/// What the dealer explains during a lesson at the table: on one of three boards, so that the thing he speaks of stays in sight. When he has
/// finished, the hand shows how to go on.
/// </summary>
public sealed class TutorialCallOut : Component
{
    /// <summary>The hand touches the button beside the word on it.</summary>
    private static readonly Vector2 BesideWord = new(-30f, 0f);

    /// <summary>
    /// At the bottom, the hand points from a little higher, or it would leave the screen with its cuff. Higher still, it would cover the text.
    /// </summary>
    private static readonly Vector2 HigherAtBottom = new(0f, 14f);

    private Action? onContinue;

    /// <summary>Where a board stands.</summary>
    public enum CallOutPosition
    {
        right = 0,
        left = 1,
        bottom = 2,
    }

    /// <summary>The boards, by position.</summary>
    public CallOutData[] callOuts { get; set; } = [];

    /// <summary>Darkens all but what the dealer speaks of.</summary>
    public TableShade shade { get; set; } = null!;

    private static InstructionHand Hand => FTUEManager.Instance.instructionHand;

    /// <summary>Shows one board. The texts are in the player's language.</summary>
    public void ShowCallOut(string title, string text, CallOutPosition position, Action? onContinue)
    {
        DisableCallouts();
        this.onContinue = onContinue;
        shade.IsShown = true;
        callOuts[(int)position].Show(title, text, () => PointAtButton(position));
    }

    /// <summary>Goes on when the player has read the text.</summary>
    public void ContinueMsg()
    {
        onContinue?.Invoke();
        DisableCallouts();
    }

    public void DisableCallouts()
    {
        foreach (var callOut in callOuts) callOut.Hide();
        shade.IsShown = false;
        Hand.Stop();
        Hand.Clear();
    }

    /// <summary>Hides the boards a frame after a lesson has ended: a click on a board's button, which is still being handled, may have ended it.</summary>
    public void OnLeaveTable() => MyTween.WaitForAFrame(CoroutineRunner.Instance, DisableCallouts);

    private void PointAtButton(CallOutPosition position)
    {
        var place = Hand.PlaceOf(callOuts[(int)position].button.Object) + FTUEManager.INSTRUCTION_HAND_BUTTON_OFFSET + BesideWord;
        if (position == CallOutPosition.bottom) place += HigherAtBottom;
        Hand.Tap(place);
    }
}

using System.Numerics;
using Faceoff.GameCore.Scenes.Table;

namespace Faceoff.GameCore.Tutorial;

/// <summary>The dealer's explanations in a tutorial at the table. They appear on one of three panels, so that they don't cover what they are about.</summary>
public sealed class TutorialCallOut : Component
{
    /// <summary>Moves the pointing hand off the button's text.</summary>
    private static readonly Vector2 BesideWord = new(-30f, 0f);

    /// <summary>Raises the tutorial's pointing hand where the screen's lower edge would cut it off.</summary>
    private static readonly Vector2 HigherAtBottom = new(0f, 14f);

    private Action? onContinue;

    /// <summary>The side of the screen on which a tutorial's text appears.</summary>
    public enum CallOutPosition
    {
        right = 0,
        left = 1,
        bottom = 2,
    }

    /// <summary>The panels for the dealer's explanations, indexed by <see cref="CallOutPosition"/>.</summary>
    public CallOutData[] callOuts { get; set; } = [];

    /// <summary>Darkens everything except for what the dealer speaks of.</summary>
    public TableShade shade { get; set; } = null!;

    private static InstructionHand Hand => FTUEManager.Instance.instructionHand;

    /// <summary>Shows a text on one of the panels. Title and text are in the player's language.</summary>
    public void ShowCallOut(string title, string text, CallOutPosition position, Action? onContinue)
    {
        DisableCallouts();
        this.onContinue = onContinue;
        shade.IsShown = true;
        callOuts[(int)position].Show(title, text, () => PointAtButton(position));
    }

    /// <summary>Continues the tutorial, after the player has confirmed the text.</summary>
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

    /// <summary>Hides the panels a frame later: a click on one may have ended the tutorial, and is still being handled.</summary>
    public void OnLeaveTable() => MyTween.WaitForAFrame(CoroutineRunner.Instance, DisableCallouts);

    private void PointAtButton(CallOutPosition position)
    {
        var place = Hand.PlaceOf(callOuts[(int)position].button.Object) + FTUEManager.INSTRUCTION_HAND_BUTTON_OFFSET + BesideWord;
        if (position == CallOutPosition.bottom) place += HigherAtBottom;
        Hand.Tap(place);
    }
}

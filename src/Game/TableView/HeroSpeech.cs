/*
 * Shows one line of a hero's speech, then hides itself. Showing a text activates this object,
 * places and pops the parent panel, and chains two fades, the second of which ends in hiding. The
 * fades share one animation id, so a new text can interrupt the old one at either stage.
 */
using System.Numerics;
using Faceoff.Engine.Art;
using Faceoff.Engine.Ui;
using Faceoff.GameCore.Scenes.Table;

namespace Faceoff.GameCore.TableView;

/// <summary>A hero's speech bubble at the table. It pops up beside the hero and fades after a few seconds.</summary>
public sealed class HeroSpeech : Component
{
    private const float SpeechBubbleDuration = 3f;
    private const float SpeechBubbleDurationFade = 0.2f;
    private const float BubbleSmall = 0.6f;
    private const float BubblePopTime = 0.15f;

    private int speechBubbleAnimationId = -1;

    public TableAvatar tableAvatar { get; set; } = null!;

    public UiLabel speechBubble { get; set; } = null!;

    public UiSprite bubbleGround { get; set; } = null!;

    internal SeatPlan Plan { get; set; } = null!;

    public bool IsShowing => Object.IsActive && speechBubble.Alpha > 0f;

    public void ShowSpeechBubble(string text)
    {
        if (text.Length == 0) return;
        // Without this, the fade-out of an earlier text could hide the new one too soon.
        MyTween.StopAnimation(this, speechBubbleAnimationId);
        speechBubble.Text = text;
        Object.IsActive = true;
        var tail = Object.Parent!.Require<UiPanel>();
        TakeSide(tail.Object);
        tail.Object.LocalScale = new(BubbleSmall);
        MyTween.ScaleTo(tail, Vector3.One, BubblePopTime);
        // The bubble fades in for 0.2 s, waits 2.8 s, then fades out for 0.2 s: about 3.2 s in
        // all.
        Fade(0f, 1f, 0f, () => Fade(1f, 0f, SpeechBubbleDuration - SpeechBubbleDurationFade, Hide));
    }

    public void Hide() => Object.IsActive = false;

    /// <summary>Places the speech bubble where it doesn't cover the seat's open cards.</summary>
    private void TakeSide(SceneObject tail)
    {
        var isHandOpen = tableAvatar.holeCardsFan.cards.Exists(static card => card.cardBase is { IsFaceUp: true });
        var beside = isHandOpen ? Plan.SpeechBesideOpenHand : null;
        tail.LocalPosition = new(beside ?? Plan.Speech, 0f);
        // The ground is unflipped when a right-speaking seat uses its usual place, or a
        // left-speaking one the place beside its open hand.
        bubbleGround.Flip = Plan.SpeaksToRight == beside is null ? Flip.None : Flip.Horizontal;
    }

    private void Fade(float from, float to, float delay, Action then) => speechBubbleAnimationId = MyTween.ValueTo(
        this, from, to, SpeechBubbleDurationFade, alpha => speechBubble.Alpha = bubbleGround.Alpha = alpha, delay, onComplete: then);
}

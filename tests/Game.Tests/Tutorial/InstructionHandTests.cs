/*
 * Builds an InstructionHand around a sprite of its own and checks how it works through a queue of
 * steps such as show, move, click and wait. The constructor initialises the hand. A test then
 * fills the queue, calls Play and reads the outcome from the sprite's alpha, flip and place or
 * from CurrentState. PlayUntil calls the hand's Update after each frame, while a plain Play lets
 * frames pass without it.
 */
using System.Numerics;
using Faceoff.Engine.Art;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Tests.Tutorial;

/// <summary>The hand that shows new players where to tap.</summary>
public sealed class InstructionHandTests : GameRun
{
    private readonly UiSprite sprite;
    private readonly InstructionHand hand;

    public InstructionHandTests()
    {
        hand = new(sprite = UiRoot.Create().Object.Add<UiSprite>());
        hand.Initialise();
    }

    [Fact]
    public void The_hand_goes_through_its_steps()
    {
        hand.AddAnimationsToQueue([
            new InstructionHandActionMoveAbsolute(0f, 0f, MyTween.Ease.Linear, MyTween.CoordinateSystem.Local, new(10f, 20f)),
            new InstructionHandActionShow(0.1f), new InstructionHandActionFlip(true, false), new InstructionHandActionClick(),
            new InstructionHandActionMoveRelative(0.2f, 0.1f, MyTween.Ease.Linear, MyTween.CoordinateSystem.Local, new(5f, 0f)),
            new InstructionHandActionUnclick(), new InstructionHandActionWait(0.1f), new InstructionHandActionHide(0.1f)]);
        // Filling the queue shows nothing yet. The steps start with Play.
        Assert.Equal(0f, sprite.Alpha);
        hand.Play();
        PlayUntil(() => hand.CurrentState == InstructionHand.ClickState.CLICKED);
        // The click is fourth in the queue, so the absolute move, the fade-in and the flip must be
        // over by now.
        Assert.Equal((1f, Flip.Horizontal, new Vector3(10f, 20f, 0f)), (sprite.Alpha, sprite.Flip, sprite.Object.LocalPosition));
        PlayUntil(() => hand.CurrentState == InstructionHand.ClickState.UNCLICKED);
        // The relative move counts from where the hand stood: 10 + 5 = 15, with the height still
        // 20.
        Assert.Equal(new Vector3(15f, 20f, 0f), sprite.Object.LocalPosition);
        PlayUntil(() => !hand.IsPlaying);
        Assert.Equal(0f, sprite.Alpha);
    }

    /// <summary>Steps without a wait would otherwise go round for ever within one call.</summary>
    [Fact]
    public void A_loop_takes_a_frame_at_least()
    {
        var passes = 0;
        hand.AddAnimationToQueue(new InstructionHandActionClick());
        hand.SetCallback(() => passes++);
        hand.Loop = true;
        hand.Play();
        for (var pass = 1; pass <= 3; pass++)
        {
            // The first pass already ends inside Play, and each Update adds one. The count is 1,
            // 2, 3 here and 4 after the loop, where Stop must freeze it.
            Assert.Equal(pass, passes);
            hand.Update();
        }

        hand.Stop();
        hand.Update();
        Assert.Equal(4, passes);
    }

    [Fact]
    public void A_stopped_hand_is_gone_and_still_knows_its_steps()
    {
        hand.AddAnimationsToQueue([new InstructionHandActionShow(0f), new InstructionHandActionWait(1f), new InstructionHandActionClick()]);
        hand.Play();
        PlayUntil(() => sprite.Alpha == 1f);
        hand.Stop();
        Play(120);
        Assert.Equal((0f, InstructionHand.ClickState.UNCLICKED), (sprite.Alpha, hand.CurrentState));
        // Nothing is queued again. Play has to find the steps that were given before the stop.
        hand.Play();
        PlayUntil(() => hand.CurrentState == InstructionHand.ClickState.CLICKED);
    }

    /// <summary>A fade that is stopped in its last frame still calls back. This must not end a step of the next animation.</summary>
    [Fact]
    public void A_step_that_was_stopped_in_its_last_frame_does_not_hurry_the_next_hint()
    {
        hand.AddAnimationToQueue(new InstructionHandActionShow(0f));
        hand.Play();
        hand.Tap(new(10f, 20f));
        // If the late call of the stopped fade ended a step of the tap, the hand would show or
        // move within these frames.
        Play(10);
        Assert.Equal((0f, Vector3.Zero), (sprite.Alpha, sprite.Object.LocalPosition));
    }

    [Fact]
    public void The_hand_hides_while_a_dialog_is_open()
    {
        hand.AddAnimationToQueue(new InstructionHandActionShow(0f));
        hand.Play();
        Play(3);
        hand.OnStateChange(new(NotificationType.StateChange, StateManager.State.DialogModalOK));
        Assert.Equal(0f, sprite.Alpha);
        hand.OnStateChange(new(NotificationType.StateChange, StateManager.State.MainMenu));
        Assert.Equal(1f, sprite.Alpha);
    }

    /// <summary>
    /// Plays frame by frame until the condition holds. The limit of 600 frames turns a hand that is
    /// stuck into a failed test instead of an endless loop.
    /// </summary>
    private void PlayUntil(Func<bool> condition)
    {
        for (var frame = 0; !condition(); frame++)
        {
            Assert.True(frame < 600, "The hand never gets there");
            Play(1);
            hand.Update();
        }
    }
}

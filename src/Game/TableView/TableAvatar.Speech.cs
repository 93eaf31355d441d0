using System.Numerics;
using Faceoff.GameCore.Scenes.Table;

namespace Faceoff.GameCore.TableView;

/// <content>The speech bubbles, facial animations and blows of the seat's hero.</content>
public sealed partial class TableAvatar
{
    private const float SlammingScale = 2f;
    private const float PunchPitchVariation = 0.1f;

    public void ShowSpeechBubbleWithAnimation(int speechBubbleID)
    {
        if (speechBubbleID < 0)
        {
            HxDebug.LogErrorSF("Seat {0} can't say {1}", localSeatIndex, speechBubbleID);
            return;
        }

        ShowSpeechBubbleWithAnimation(SpeechBubbleManager.GetString(speechBubbleID), SpeechBubbleManager.GetAnimationName(speechBubbleID));
    }

    /// <param name="text">The text in the speech bubble.</param>
    /// <param name="animationName">The name of the hero's facial animation; empty for none.</param>
    public void ShowSpeechBubbleWithAnimation(string text, string animationName)
    {
        speech.ShowSpeechBubble(text);
        if (animationName.Length > 0) PlayFaceAnimation(animationName);
    }

    /// <summary>Plays a facial animation with its speech bubble.</summary>
    public void ShowSpeechBubbleWithAnimation(string animationName)
    {
        var index = Array.IndexOf(AlignBust.animations, animationName);
        HxDebug.AssertSF(index >= 0, "Speech Bubble Animation {0} could not be found.", animationName);
        ShowSpeechBubbleWithAnimation(index);
    }

    /// <summary>Whether the hero plays a facial animation.</summary>
    internal bool IsMakingFace => currentBust?.IsAnimationOnIdle() is false;

    public void PlayFaceAnimation(string animation) => currentBust?.PlayAnimation(animation, lookAtPrev: true);

    /// <summary>Throws this seat's hero at another seat.</summary>
    /// <param name="targetSeat">The seat that is struck.</param>
    /// <param name="onComplete">Called when the hero is back at the seat.</param>
    /// <param name="timeToSlam">Seconds until the hero strikes. The way back takes half as long.</param>
    public void SlamOnPlayer(int targetSeat, Action? onComplete, float timeToSlam)
    {
        var struck = GameController.Instance.avatars[targetSeat];
        Slam(struck.HeroHome, struck.calloutPosition.Position, onComplete, timeToSlam);
    }

    /// <summary>Throws this seat's hero at a place in the world.</summary>
    public void SlamAtPos(Vector3 pos, Action? onComplete, float timeToSlam) => Slam(pos, pos, onComplete, timeToSlam);

    /// <summary>Sets whether the ring clips the hero's bust anew in each frame, which is needed while the hero moves.</summary>
    internal void UpdateBustEveryFrame(bool value)
    {
        if (currentBust is not null) currentBust.materialHandler.forcePerFrameMaterialUpdate = value;
    }

    private void Slam(Vector3 pos, Vector3 callout, Action? onComplete, float timeToSlam)
    {
        SimpleSoundManager.Play(CommonSounds.SLAM_ON_HERO);
        UpdateBustEveryFrame(true);
        var (depth, home, place) = (lastDepth, hero.Object.Position, new AvatarExpansionData(this));
        // Keep the hero in front of everything on the way to the target.
        SetHeroDepth(TableParts.PlayedCard);
        hero.Object.SetLayerOfAll(Layer.UI);
        MyTween.ScaleTo(hero, new(SlammingScale), timeToSlam / 2f, loop: MyTween.Loop.pingPong, numOfLoops: 1);
        MyTween.MoveTo(hero, pos, timeToSlam, onComplete: () =>
        {
            SimpleSoundManager.Play(CommonSounds.PUNCH)?.SetRandomPitch(PunchPitchVariation);
            FXUtils.InstanceIfAny?.ShowSlamCallout(callout);
            MyTween.MoveTo(hero, home, timeToSlam / 2f, onComplete: () =>
            {
                onComplete?.Invoke();
                UpdateBustEveryFrame(false);
                SetHeroDepth(depth);
                place.ResetToOriginalLayers();
            });
        });
    }
}

using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Economy;

/// <summary>Something new to say out of a sack.</summary>
public sealed class PrizeViewSpeechBubble : PrizeViewBase
{
    private UiLabel words = null!;

    protected override void CreateVisualAsset(SceneObject stand)
    {
        Parts.Sprite(stand, "speech-bubble", default, new(190f, 114f));
        words = Parts.Label(stand, "", new(0f, 10f), new(164f, 74f), 22f);
    }

    protected override void ResetVisualAsset(SceneObject stand)
    {
        words.Text = SpeechBubbleManager.GetString(parcelData.ItemIndex);
        SimpleSoundManager.Play(CommonSounds.XP_BUBBLE);
    }
}

/*
 * Shows the words of the won bubble above a ribbon with a fixed title. Sprites and labels are
 * built once per view, and only the words change with each prize.
 */
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Economy;

/// <summary>A speech bubble from a loot sack.</summary>
public sealed class PrizeViewSpeechBubble : PrizeViewBase
{
    private UiLabel words = null!;

    protected override void CreateVisualAsset(SceneObject stand)
    {
        Parts.Sprite(stand, "speech-bubble", default, new(190f, 114f));
        words = Parts.Label(stand, "", new(0f, 10f), new(164f, 74f), 22f);
        Parts.Sprite(stand, "ribbon", new(0f, -66f), new(196f, 44f), 20);
        Parts.Title(stand, "sackContent.speechBubble", new(0f, -62f), new(156f, 26f), 24f, 21);
    }

    protected override void ResetVisualAsset(SceneObject stand)
    {
        // ItemIndex counts as a bubble's number only for parcels of the speech bubble type.
        words.Text = SpeechBubbleManager.GetString(parcelData.ItemIndex);
        SimpleSoundManager.Play(CommonSounds.XP_BUBBLE);
    }
}

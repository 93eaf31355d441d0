using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Economy;

/// <summary>A pack of action cards from a loot sack. The pack is opened after the player has taken everything in the sack.</summary>
public sealed class PrizeViewCardPack : PrizeViewBase
{
    private const float Scale = 0.75f;

    private UiSprite pack = null!;

    protected override void CreateVisualAsset(SceneObject stand)
    {
        pack = Parts.Sprite(stand, "PackCommon", default);
        pack.Object.LocalScale = new(Scale);
    }

    protected override void ResetVisualAsset(SceneObject stand)
    {
        pack.SpriteName = "Pack" + parcelData.Rarity;
        SimpleSoundManager.Play(CommonSounds.CARDS_EXPAND);
    }

    protected override void VisualRedeem() { }
}

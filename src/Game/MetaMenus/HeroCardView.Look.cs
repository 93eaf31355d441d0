using System.Numerics;
using Faceoff.Engine.Art;
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>A page of the collection book with a hero on it: the portrait, the story beside it, and below both what the hero can do.</summary>
internal static class HeroCardViewLook
{
    private const float TextX = -38f;
    private const float TextWidth = 284f;
    private const float AbilityY = -54f;
    private const float FootY = -202f;

    private static readonly Vector2 PortraitSize = new(194f, 252f);

    public static Template Card { get; } = new("Hero Card", static root =>
    {
        root.Add<PoolObject>();
        root.Add<HeroCardView>(card =>
        {
            card.cardPanel = root.Add<UiPanel>();
            BuildPortrait(card, root);
            card.title = Parts.FromLeft(Parts.Title(root, "", new(TextX, 190f), new(TextWidth, 46f), 40f));
            card.title.Color = Parts.Oxblood;
            card.story = Parts.Label(root, "", new(TextX + TextWidth / 2f, 62f), new(TextWidth, 190f), 25f);
            (card.story.Alignment, card.story.LineSpacing) = (AnchorSide.TopLeft, 8f);

            card.description = MenuParts.Ability(root, new(0f, AbilityY), 520f);
            (card.buttonBuyHero, card.heroPriceLabel) = Parts.PriceButton(root, ButtonFace.Yes, new(0f, FootY), new(180f, 68f), card.OnBuyHeroButtonMsg);
            card.buttonBuyHero.Object.Name = "buyHero";
            card.unlockedLabel = Parts.Title(root, "", new(0f, FootY), new(300f, 34f), 27f);
            card.unlockedLabel.Color = Parts.Felt;
        });
    });

    private static void BuildPortrait(HeroCardView card, SceneObject root)
    {
        var window = Parts.At(root, "Portrait", new(-155f, 92f));
        card.windowPanel = window.Add<UiPanel>(static panel => (panel.Size, panel.Clip) = (PortraitSize, UiClip.Rect));
        var ground = Parts.At(window, "Ground").Add<UiSprite>(static ground =>
            (ground.Sprite, ground.Size, ground.Depth) = (Sprite.Of(Surface.White), PortraitSize - new Vector2(8f), -10));
        card.cardImage = Parts.At(window, "Hero", new(0f, -20f)).Add<HeroPortrait>(portrait => portrait.ground = ground);
        Parts.Sprite(window, "portrait-frame", default, depth: 10);
        card.lockedSprite = Parts.Sprite(window, "icon-lock", new(62f, -88f), new Vector2(76f, 84f) * 0.7f, 11).Object;
    }
}

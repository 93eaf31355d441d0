/*
 * Lays out a hero's page as a template and hands its labels, panels and buttons to the
 * HeroCardView on the same root. The scale factor of the screen picks one of two plans, from which
 * the positions and text sizes are read. The texts start empty, so SetData must give the page a
 * hero before it is shown or its buy button is used.
 */
using System.Numerics;
using Faceoff.Engine.Art;
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>Builds the page of a hero in the collection book: the portrait, the story beside it, and below them the hero's ability.</summary>
internal static class HeroCardViewLook
{
    /// <summary>The right edge of the texts on a hero's page.</summary>
    private const float RightEdge = 246f;

    /// <summary>
    /// The size before PortraitScale, which is applied to the whole window, so frame, bust and lock
    /// shrink together.
    /// </summary>
    private static readonly Vector2 PortraitSize = new(194f, 252f);

    /// <summary>
    /// The portrait spans x from -252 to -58 here, so the texts at -38 start 20 to its right.
    /// Narrow keeps the left edge near -252 but puts the buy button under the portrait, at the same
    /// width: 194 * 0.78 is about 151.
    /// </summary>
    private static readonly Plan Usual = new(
        PortraitPlace: new(-155f, 92f), PortraitScale: 1f, TextX: -38f, StoryY: 64f, StorySize: 25f, AbilityY: -56f, AbilityPlace: new(0f, -115f), AbilityArea: new(520f, 88f), AbilitySize: 24f,
        AnswerPlace: new(0f, -202f), AnswerSize: new(180f, 68f), ReasonSize: new(300f, 34f));

    /// <summary>The layout of a hero's page for narrow screens, with larger texts and a smaller portrait.</summary>
    private static readonly Plan Narrow = new(
        PortraitPlace: new(-177f, 120f), PortraitScale: 0.78f, TextX: -86f, StoryY: 66f, StorySize: 27f, AbilityY: -64f, AbilityPlace: new(0f, -157f), AbilityArea: new(540f, 154f), AbilitySize: 27f,
        AnswerPlace: new(-177f, -14f), AnswerSize: new(151f, 60f), ReasonSize: new(160f, 64f));

    public static Template Card { get; } = new("Hero Card", static root =>
    {
        root.Add<PoolObject>();
        var scale = ScaleToFitOnDifferentAspectRatios.SmallerAspectRatioScaleFactor;
        var plan = scale < 0.9f ? Narrow : Usual;
        // A change of TextX moves only the left edge of the texts: they are 284 wide in Usual and
        // 332 in Narrow.
        var textWidth = RightEdge - plan.TextX;
        root.Add<HeroCardView>(card =>
        {
            card.cardPanel = root.Add<UiPanel>();
            BuildPortrait(card, root, plan);
            card.title = Parts.FromLeft(Parts.Title(root, "", new(plan.TextX, 190f), new(textWidth, 46f), 40f));
            card.title.Color = Parts.Oxblood;
            // The label is placed by its centre, so half the width is added: -38 + 142 = 104 in
            // Usual.
            card.story = Parts.Label(root, "", new(plan.TextX + textWidth / 2f, plan.StoryY), new(textWidth, 190f), plan.StorySize);
            (card.story.Alignment, card.story.LineSpacing) = (AnchorSide.TopLeft, 6f);

            card.description = MenuParts.Ability(root, new(0f, plan.AbilityY), plan.AbilityArea.X);
            (card.description.Size, card.description.FontSize) = (plan.AbilityArea, plan.AbilitySize);
            // Raises the lower limit of the font size where the page is scaled down: a factor of
            // 0.8 makes it 1.25 times as large.
            card.description.SmallestSize /= scale;
            card.description.Object.LocalPosition = new(plan.AbilityPlace, 0f);
            (card.buttonBuyHero, card.heroPriceLabel) = Parts.PriceButton(root, ButtonFace.Yes, plan.AnswerPlace, plan.AnswerSize, card.OnBuyHeroButtonMsg);
            card.buttonBuyHero.Object.Name = "buyHero";
            // Shares its place with the buy button, which works because SetData activates just one
            // of the two.
            card.unlockedLabel = Parts.Title(root, "", plan.AnswerPlace, plan.ReasonSize, 27f);
            card.unlockedLabel.Color = Parts.Felt;
        });
    });

    private static void BuildPortrait(HeroCardView card, SceneObject root, Plan plan)
    {
        var window = Parts.At(root, "Portrait", plan.PortraitPlace);
        window.LocalScale = new(plan.PortraitScale);
        card.windowPanel = window.Add<UiPanel>(static panel => (panel.Size, panel.Clip) = (PortraitSize, UiClip.Rect));
        // The ground is 186 by 244, which leaves a margin of 4 on each side inside the clipped
        // window.
        var ground = Parts.At(window, "Ground").Add<UiSprite>(static ground =>
            (ground.Sprite, ground.Size, ground.Depth) = (Sprite.Of(Surface.White), PortraitSize - new Vector2(8f), -10));
        card.cardImage = Parts.At(window, "Hero", new(0f, -20f)).Add<HeroPortrait>(portrait => portrait.ground = ground);
        Parts.Sprite(window, "portrait-frame", default, depth: 10);
        // Depth 11 puts the lock above the frame at 10. SetData switches the whole object on or
        // off.
        card.lockedSprite = Parts.Sprite(window, "icon-lock", new(62f, -88f), new Vector2(76f, 84f) * 0.7f, 11).Object;
    }

    /// <summary>The positions and sizes of everything on a hero's page.</summary>
    private sealed record Plan(
        Vector2 PortraitPlace, float PortraitScale, float TextX, float StoryY, float StorySize, float AbilityY, Vector2 AbilityPlace, Vector2 AbilityArea, float AbilitySize,
        Vector2 AnswerPlace, Vector2 AnswerSize, Vector2 ReasonSize);
}

using System.Numerics;
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Text;
using Faceoff.Engine.Ui;
using Faceoff.GameCore.Assets;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>Builds the belt with the player's deck, and the icons of its cards.</summary>
internal static class DeckStrip
{
    private const float SlotWidth = 134f;

    /// <summary>How far the deck's slots are above the centre of the belt that holds them.</summary>
    private const float SlotsAbove = 4f;

    private static readonly Vector2 CardSize = new(94f, 100f);

    /// <summary>The icon of a card in the deck.</summary>
    public static Template Icon { get; } = new("Deck Card", static root =>
    {
        root.Add<UiPanel>();
        var window = Parts.At(root, "Window", new(-0.5f, 21f)).Add<UiPanel>(static window => (window.Clip, window.Size) = (UiClip.Rect, new(80f, 44f)));
        // Positions in DeckViewerCardIconsPositions are relative to this object.
        var origin = Parts.At(window.Object, "Origin", new(0f, 8f));
        root.Add<Engine.Input.BoxCollider>(static collider => collider.Size = new(CardSize, 0f));
        root.Add<DeckViewerActionCardIcon>(icon =>
        {
            icon.pictureWindow = window;
            icon.iconSprite = Parts.Sprite(origin, "", default, new(80f, 92f));
            icon.iconSprite.Atlas = root.World.Resources.Atlas(GameAssets.ActionCardsAtlas);
            icon.bgSprite = Parts.Sprite(root, "deck-card", default);
            icon.textLable = Parts.Title(root, "", new(-0.5f, -22.5f), new(80f, 40f), 20f, 1);
            (icon.textLable.MaxLines, icon.textLable.LineSpacing, icon.textLable.SmallestSize) = (2, -2f, 13f);
            icon.whiteWashSprite = Parts.At(root, "Flash").Add<UiTexture>(static flash =>
                (flash.Texture, flash.Size, flash.Depth, flash.Alpha) = (Surface.White, CardSize - new Vector2(12f), 2, 0f));
        });
    });

    private static Template Slot { get; } = new("Deck Slot", static root =>
    {
        root.Add<UiPanel>();
        root.Add<DeckViewerCardSlot>(slot =>
        {
            slot.bgSprite = Parts.Sprite(root, "deck-slot", default);
            slot.numberLabel = Parts.Title(root, "", new(-47f, 33f), new(36f, 30f), 25f, 1);
            slot.numberLabel.Color = Parts.Brass;
            slot.infoCardNumbers = Parts.At(root, "Needs", new(-50f, -6f));
            slot.cost = Parts.At(slot.infoCardNumbers, "Cost", new(0f, 8f));
            Parts.Sprite(slot.cost, "cartridge", new(-7f, 0f), new(12f, 30f), 1);
            slot.shotsLabel = Figure(slot.cost, new(8f, 0f), 23f, Parts.Cream);
            slot.diceSprite = Parts.Sprite(slot.infoCardNumbers, "commonCardDiceNumberBg", new(4f, -27f), new(34f), 1);
            slot.diceLabel = Figure(slot.diceSprite.Object, new(-2.7f, -3.2f), 20f, Parts.Oxblood);
        });
    });

    /// <summary>Builds the belt with the player's deck, at first hidden below the screen.</summary>
    /// <param name="parent">The deck's parent.</param>
    /// <param name="place">The centre of the belt: the strip that shows the deck's cards.</param>
    /// <param name="width">The screen's width.</param>
    /// <param name="depth">The depth of the deck's panel. The cards use the next three depths.</param>
    /// <param name="slots">The number of cards in a deck.</param>
    public static DeckViewerActionCardIconManager Build(SceneObject parent, Vector2 place, float width, int depth, int slots)
    {
        var belt = Parts.At(parent, "Deck", place);
        belt.Add<UiPanel>(panel => panel.Depth = depth);
        Parts.Sprite(belt, "deck-belt", default, new(width + 40f, 128f));
        MenuParts.Slide(belt, new(0f, -160f));
        belt.Require<UIElementTransition>().StartsHidden = true;
        var strip = Parts.At(belt, "Slots", new(-slots * SlotWidth / 2f, SlotsAbove));
        var mark = Parts.At(strip, "Free Place").Add<UiPanel>(panel => panel.Depth = depth + 2).Object;
        return strip.Add<DeckViewerActionCardIconManager>(manager =>
        {
            (manager.slotPrefab, manager.numberOfSlots, manager.slotsDepth) = (Slot, slots, depth + 1);
            (manager.slotStartAt, manager.screenView) = (UIListElementSlotManager.Side.Left, belt.Require<UIElementTransition>());
            manager.freePlaceSprite = Parts.Sprite(mark, "deck-slot-free", default);
        });
    }

    private static UiLabel Figure(SceneObject parent, Vector2 place, float fontSize, Color32 color)
    {
        var label = Parts.Figures(parent, place, new(26f, 26f), fontSize, 2);
        (label.Color, label.Fit) = (color, TextFit.Shrink);
        return label;
    }
}

using Faceoff.GameCore.Scenes.Table;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>The templates for action cards outside of a game: in the collection book, in the deck and in packs.</summary>
internal static class BookCards
{
    /// <summary>A card on a page of the collection book: it may be locked, new, or in the deck already.</summary>
    public static Template InBook { get; } = CardTemplates.Action.With("Book Card", static root =>
    {
        var view = root.Require<ActionCardView>();
        var shadow = Parts.Sprite(view.underlayPanel.Object, "cardBg", new(4f, -5f), CardTemplates.CardSize);
        (shadow.Color, shadow.Alpha) = (Parts.Ink, 0.28f);
        var chain = Parts.Sprite(view.overlayPanel.Object, "card-locked", default, CardTemplates.CardSize, 20);
        var tag = Parts.Sprite(view.overlayPanel.Object, "card-new", new(37f, 66f), depth: 22);
        (tag.Object.LocalScale, tag.Object.LocalAngles) = (new(0.63f), new(0f, 0f, -7f));
        Parts.Title(tag.Object, "cardsViewer.new", new(-3f, 3f), new(70f, 30f), 22f, 23).Color = Parts.Cream;
        root.Add<ZoomableActionCardInViewer>(zoom =>
        {
            (zoom.shadow, zoom.lockObj, zoom.newTag) = (shadow.Object, chain.Object, tag.Object);
            zoom.lockMovingPart = Parts.Sprite(chain.Object, "icon-lock", new(0f, -2f), depth: 21);
            zoom.lockMovingPart.Object.LocalScale = new(0.57f);
        });
    });

    /// <summary>The whole card that appears when the player taps its icon in the deck.</summary>
    public static Template FromDeck { get; } = CardTemplates.Action.With("Card of the Deck", static root => root.Add<ZoomableActionCardInDeck>());

    /// <summary>A card that has just come out of a pack.</summary>
    public static Template FromPack { get; } = CardTemplates.Action.With("Card of a Pack", static root => root.Add<ActionCardInShopHelper>(
        static card => (card.scale, card.targetPosition) = (2.9f, new(0f, 0.08f, 0f))));

    /// <summary>A card back that the player can choose.</summary>
    public static Template Back { get; } = CardTemplates.Action.With("Card Back", static root => root.Add<ActionCardViewBackSelector>());
}

/*
 * Builds one player's row: highlight, hero's ring, name, two hole cards, best five cards and rank.
 * The card sprites start face down, until SetData gives them their faces.
 */
using System.Numerics;
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Ui;
using Faceoff.GameCore.Scenes.Table;

namespace Faceoff.GameCore.Shell;

internal sealed class FaceoffHandRankViewItemLook : Look<FaceoffHandRankViewItem>
{
    /// <summary>The depth of the heroes' busts.</summary>
    public const int Depth = 1491;

    /// <summary>
    /// Places the cards from left to right, with first as the position of the leftmost. Five cards
    /// from -146 in steps of 73 end at 146, so they are centred.
    /// </summary>
    public static UiSprite[] Cards(SceneObject parent, int count, Vector2 first, float step, float width) =>
        [.. Enumerable.Range(0, count).Select(i => Parts.Sprite(parent, Card.BackSpriteName, first + new Vector2(i * step, 0f), new(width, width * 1.4f), 5))];

    protected override void Fill(FaceoffHandRankViewItem item, SceneObject ground)
    {
        item.youHighlight = TableParts.Block(ground, "", new(900f, 78f), Color32.Parse("D9A441").WithAlpha(0.35f), 0).Object;
        var ring = MenuParts.Panel(ground, "", Depth, new(-416f, -6f));
        ring.LocalScale = new(0.33f);
        item.avatarSprite = Parts.Sprite(ring, "seat-ground", default, depth: -2);
        Parts.Sprite(ring, "seat-ring", default, depth: -1);
        // ShowHero creates the bust under this ring, so it shares the ring's scale of 0.33.
        item.bustAnchor = ring;
        item.playerName = Parts.Name(ground, new(-296f, 0f), new(170f, 34f), 22f);
        (item.playerName.Alignment, item.playerName.IsPlain) = (AnchorSide.Left, true);
        item.holeCards = Cards(ground, 2, new(-190f, 0f), 54f, 50f);
        item.cards = Cards(ground, 5, new(-42f, 0f), 54f, 50f);
        item.rankName = Parts.Label(ground, "", new(346f, 0f), new(210f, 66f), 20f);
    }
}

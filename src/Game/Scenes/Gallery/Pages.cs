/*
 * Lays out an open book and starts a fold on its right page, so that the page is seen half turned.
 * `PageCorner` on a collider at the corner links the player's pointer to the same page.
 */
using System.Numerics;
using Faceoff.Engine.Input;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes.Gallery;

/// <summary>Developers' gallery: a page of a book that can be turned by its corner.</summary>
public sealed class Pages : Exhibit
{
    private static readonly Vector2 Size = new(500f, 600f);

    public override float BestMoment => 0.25f;

    protected override void Build(UiRoot root)
    {
        Parts.Sprite(root.Object, "book-cloth", default, Parts.WholeScreen(root.Object), -2);
        foreach (var side in (ReadOnlySpan<int>)[-1, 1]) Parts.Sprite(root.Object, "panel-paper", new(side * Size.X / 2f, 0f), Size, -1);
        var page = PageTurningLook.Page(root.Object, new(Size.X / 2f, 0f), Size, isLeft: false, depth: 0, foldDepth: 10);
        Parts.Sprite(page.front.Picture, "panel-paper", default, Size);
        // Two rows of three cards: i = 4 gives "1-13" at (0, -100).
        for (var i = 0; i < 6; i++) Parts.Sprite(page.front.Picture, $"{i % 4 + 1}-{i + 9}", new(((i % 3) - 1) * 150f, 120f - (i / 3 * 220f)), new(130f, 182f), 1);
        page.simMouseFoldOffsetFromCorner = new(-260f, -200f);
        page.InitPageFolding(null);

        // The centre lies 60 inside the corner (250, 300), at (190, 240). The collider reaches 80
        // from there, so it extends 20 past the paper.
        var corner = Parts.At(page.Object, "Corner", (Size / 2f) - new Vector2(60f));
        corner.Add<BoxCollider>(static collider => collider.Size = new(160f, 160f, 0f));
        corner.Add<PageCorner>(hold => hold.page = page);
    }
}

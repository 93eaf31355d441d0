using System.Numerics;
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>Builds the front, back, shadow and fold of a <see cref="PageTurning"/>.</summary>
internal static class PageTurningLook
{
    /// <summary>The length of the lines and shadows along a page's fold; longer than any fold.</summary>
    private const float Reach = 2000f;

    private const float BendOfWholePage = 420f;

    private static readonly Color32 InShade = Color32.Parse("F3EBDB");

    /// <summary>The offset of a folded page's shadow: the light comes from the upper right.</summary>
    private static readonly Vector2 ShadowShift = new(-11f, -16f);

    /// <summary>Builds a page of a book. The caller adds the content of its front.</summary>
    /// <param name="parent">The open book.</param>
    /// <param name="place">The centre of the page.</param>
    /// <param name="size">The page's size.</param>
    /// <param name="isLeft">Whether it is the left page, which is turned to the right.</param>
    /// <param name="depth">The depth of the lowest panel on the page.</param>
    /// <param name="foldDepth">The depth of the panel for the folded part. The page's content must stay below it.</param>
    public static PageTurning Page(SceneObject parent, Vector2 place, Vector2 size, bool isLeft, int depth, int foldDepth)
    {
        var sheet = Parts.At(parent, isLeft ? "Left Page" : "Right Page", place);
        var front = Panel(sheet, "Front", depth);

        // A panel that clips the shadows to the paper.
        var shade = Panel(sheet, "Shade", foldDepth);
        (shade.Clip, shade.Size) = (UiClip.Rect, size);
        var dark = Crease(shade.Object, "book-fold-shadow", new(70f, Reach), new(0f, 35f), 90f);
        var shadow = Panel(shade.Object, "Shadow", foldDepth);
        var cast = Parts.Sprite(shadow.Object, "book-page-back", default, size);
        (cast.Color, cast.Alpha) = (Parts.Ink, 0.32f);

        var back = Panel(sheet, "Back", foldDepth + 1);
        var paper = Panel(back.Object, "Paper", foldDepth + 1);
        (paper.Clip, paper.Size) = (UiClip.Rect, size);
        var ground = Parts.Sprite(paper.Object, "book-page-back", default, size);
        var light = Crease(paper.Object, "book-fold-light", default, default, 0f);
        Parts.Sprite(paper.Object, "book-page-edge", default, size, 2);

        // Draw the line along the fold in front of both sides of the page.
        var edge = Panel(sheet, "Edge", foldDepth + 2);
        (edge.Clip, edge.Size) = (UiClip.Rect, size);
        var line = Crease(edge.Object, "book-fold-line", new(Reach, 9f), default, 0f);

        return sheet.Add<PageTurning>(turning =>
        {
            (turning.pageBoundSize, turning.isLeftPage) = (size, isLeft);
            turning.front = new(front, Parts.At(front.Object, "Content"));
            turning.back = new(back, paper.Object);
            turning.shadow = new(shadow, cast.Object, ShadowShift);
            turning.creases = [dark, light, line];
            turning.folded = Bend;
        });

        // The further the page is turned, the less it bends and the lighter it becomes.
        void Bend(float part)
        {
            var bands = light.Children[0].Require<UiSprite>();
            bands.Size = new(Reach, float.Lerp(40f, BendOfWholePage, part));
            bands.Object.LocalPosition = new(0f, -bands.Height / 2f, 0f);
            ground.Color = Color32.Lerp(InShade, Color32.White, part);
        }
    }

    /// <summary>Adds a corner to a playing card that the player can lift a little to see rank and suit.</summary>
    /// <returns>The corner, and the panels that draw it. Their depth and layer must follow those of the card's own panel.</returns>
    public static (PageTurning Corner, UiPanel[] Panels) Card(SceneObject card, Vector2 size)
    {
        var sheet = Parts.At(card, "Corner", active: false);
        var (front, shadow, back) = (Panel(sheet, "Front", 0), Panel(sheet, "Shadow", 0), Panel(sheet, "Back", 0));
        var cast = Parts.Sprite(shadow.Object, "cardBg", default, size);
        (cast.Color, cast.Alpha) = (Parts.Ink, 0.4f);
        var face = Parts.Sprite(back.Object, "cardBg", default, size).Object;
        var paper = face.Add<UiPanel>(paper => (paper.Clip, paper.Size) = (UiClip.Rect, size));
        var line = Parts.At(face, "Fold");
        Parts.At(line, "Line", new(0f, -1.5f)).Add<UiTexture>(line =>
            (line.Texture, line.Color, line.Size, line.Depth) = (Surface.White, Parts.Ink, new(Reach, 3f), 1));
        var corner = sheet.Add<PageTurning>(turning =>
        {
            (turning.pageBoundSize, turning.simMouseFoldOffsetFromCorner) = (size, new(-96f, -20f));
            turning.front = new(front, Parts.Sprite(front.Object, "cardBg", default, size).Object);
            turning.shadow = new(shadow, cast.Object, new(-3f, -4f));
            turning.back = new(back, face);
            turning.creases = [line];
        });
        return (corner, [front, shadow, back, paper]);
    }

    private static SceneObject Crease(SceneObject parent, string picture, Vector2 size, Vector2 place, float angle)
    {
        var crease = Parts.At(parent, "Crease");
        Parts.Sprite(crease, picture, place, size, 1).Object.LocalAngles = new(0f, 0f, angle);
        return crease;
    }

    private static UiPanel Panel(SceneObject parent, string name, int depth) => Parts.At(parent, name).Add<UiPanel>(panel => panel.Depth = depth);
}

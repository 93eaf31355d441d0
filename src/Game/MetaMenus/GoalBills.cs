/*
 * Holds two pooled templates, one for achievements and one for missions, and the builder for what
 * they share. Each template adds its card view, lets Begin make the common paper, window,
 * description, progress bar, claim button and done mark, and then adds its own pictures and
 * labels. The parts are stored in the view's properties, through which the view can fill and
 * switch them later. Several parts share one place at the foot of the poster, so they are
 * alternatives and not meant to be seen together.
 */
using System.Numerics;
using Faceoff.Engine.Art;
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Input;
using Faceoff.Engine.Text;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>Builds the posters of achievements and missions, which the code calls "bills".</summary>
internal static class GoalBills
{
    private const float ZoomedScale = 2.3f;

    private static readonly Vector2 Size = new(254f, 218f);
    /// <summary>
    /// The size of the picture's opening. The shade over a locked mission uses it too, so both
    /// change together.
    /// </summary>
    private static readonly Vector2 Window = new(232f, 90f);
    private static readonly Vector2 PictureSize = new(240f, 116f);
    private static readonly Vector2 ButtonSize = new(238f, 54f);
    private static readonly Vector2 BarSize = new(226f, 40f);
    /// <summary>
    /// The common centre of the progress bar, the done mark and the mission's requirement; the
    /// buttons sit one unit higher.
    /// </summary>
    private static readonly Vector2 Foot = new(3f, -81f);
    private static readonly Color32 Dark = Color32.Parse("101C26");

    public static Template Achievement { get; } = new("Achievement", static root =>
    {
        root.Add<PoolObject>();
        root.Add<AchievementCardView>(bill =>
        {
            // Begin comes first, because it returns the card that the other parts hang on.
            var card = Begin(bill, root, "goal-common");
            // This picture hangs on the card, not in the window, so it has to fit by its size:
            // about 197 by 95.
            bill.cardImage = Parts.Sprite(card, "", new(3f, 50f), PictureSize * 0.82f, 1);
            bill.lockedSprite = Parts.Sprite(card, "icon-lock", new(1f, 50f), depth: 2).Object;
        });
        root.Add<ZoomableAchievement>(static zoom => zoom.scale = ZoomedScale);
    });

    public static Template Mission { get; } = new("Mission", static root =>
    {
        root.Add<PoolObject>();
        root.Add<MissionCardView>(bill =>
        {
            var card = Begin(bill, root, "goal-place");
            // Set by Begin, so it can't be read before that call.
            var window = bill.windowPanel.Object;
            // About 307 by 173, larger than the window of 232 by 90, which clips it to its middle.
            bill.cardImage = Parts.Sprite(window, "", default, new Vector2(960f, 540f) * 0.32f);
            bill.deedImage = Parts.Sprite(card, "", new(56f, 36f), PictureSize * 0.5f, 1);
            bill.lockedSprite = Parts.At(card, "Locked", new(1f, 38f));
            // The offset undoes that of the parent: (1, 38) plus (2, 11) gives (3, 49), the
            // window's centre. If the lock is moved, this must change by the same amount the other
            // way, or the shade no longer covers the picture.
            Parts.At(bill.lockedSprite, "Shade", new(2f, 11f)).Add<UiTexture>(static shade =>
                (shade.Texture, shade.Color, shade.Size, shade.Depth) = (Surface.White, Dark.WithAlpha(0.6f), Window, -1));
            Parts.Sprite(bill.lockedSprite, "icon-lock", default, new Vector2(76f, 84f) * 0.62f, 2);

            Parts.Sprite(card, "plate-name", new(4f, 80f), new(234f, 36f), 3);
            bill.location = Parts.Title(card, "", new(-23f, 83f), new(146f, 30f), 22f, 4);
            (bill.location.Color, bill.location.Alignment, bill.location.Fit, bill.location.MaxLines) = (Parts.Cream, AnchorSide.Left, TextFit.Shrink, 1);
            Parts.Sprite(card, "target", new(68f, 83f), new(25f), 4);
            bill.levelLabel = Parts.Figures(card, new(94f, 82f), new(26f, 26f), 20f, 4);
            (bill.levelLabel.Color, bill.levelLabel.Alignment) = (Parts.Cream, AnchorSide.Right);

            // Takes the same place and size as the progress bar's well.
            bill.requirement = Parts.Title(card, "", Foot, BarSize, 25f, 2);
            bill.requirement.Color = Parts.Oxblood;
            (bill.buttonStart, bill.startLabel) = Button(card, ButtonFace.Yes, "mission.start", bill.OnStartButtonMsg);
        });
        root.Add<ZoomableAchievement>(static zoom => zoom.scale = ZoomedScale);
    });

    /// <summary>Builds what the posters of achievements and missions have in common.</summary>
    /// <returns>The parent for the poster's other parts.</returns>
    private static SceneObject Begin(AchievementCardView bill, SceneObject root, string face)
    {
        // The collider is on the root and covers the whole poster, not only its buttons.
        root.Add<BoxCollider>(static collider => collider.Size = new(Size, 0f));
        // A hole in the paper shows the poster's picture.
        bill.windowPanel = Parts.At(root, "Window", new(3f, 49f)).Add<UiPanel>(static window => (window.Clip, window.Size) = (UiClip.Rect, Window));
        var card = Parts.At(root, "Bill");
        bill.cardPanel = card.Add<UiPanel>();
        bill.faceSprite = Parts.Sprite(card, face, new(5f, -6f));
        bill.description = Parts.Label(card, "", new(3f, -25f), new(224f, 50f), 22f, 2);
        (bill.description.Fit, bill.description.SmallestSize, bill.description.LineSpacing) = (TextFit.Shrink, 10f, 2f);

        var well = Parts.Sprite(card, "well", Foot, BarSize, 1);
        bill.progressBarBG = well.Object;
        // The bar, its figures and its well are one group: hiding progressBarBG hides all three.
        // The bar measures 210 by 25 inside the well's 226 by 40.
        bill.progressBar = Parts.Sprite(well.Object, "level-bar", default, BarSize - new Vector2(16f, 15f), 2);
        bill.progressBar.FillDirection = FillDirection.Horizontal;
        bill.progressLabel = Parts.Figures(well.Object, default, BarSize - new Vector2(20f, 10f), 21f, 3);
        bill.progressLabel.Color = Parts.Cream;

        (bill.buttonClaimAchievement, _) = Button(card, ButtonFace.Main, "achievement.claim", bill.OnClaimAchievementButtonMsg);
        // An object without a picture of its own, so that the mark and its words can be shown or
        // hidden together.
        bill.doneMark = Parts.At(card, "Done", Foot);
        Parts.Sprite(bill.doneMark, "goal-done", new(-62f, 0f), new Vector2(74f, 50f) * 0.62f, 1);
        var words = Parts.Title(bill.doneMark, "achievement.complete", new(31f, 0f), new(130f, 34f), 25f, 1);
        (words.Color, words.Alignment) = (Parts.Felt, AnchorSide.Left);
        return card;
    }

    /// <summary>
    /// Makes a button at the poster's foot. It returns the words too, since the mission's view
    /// keeps the label of its start button, while the claim button's is dropped.
    /// </summary>
    private static (SceneObject Button, UiLabel Words) Button(SceneObject card, ButtonFace face, string text, Action clicked)
    {
        var (button, words) = Parts.Button(card, face, text, Foot + Vector2.UnitY, ButtonSize, clicked, 30f);
        button.Object.Require<UiSprite>().Depth = 2;
        return (button.Object, words);
    }
}

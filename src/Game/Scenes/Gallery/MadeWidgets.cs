/*
 * Shows widgets made by the run-time factories, text that is scaled to its frame, and an endless
 * effect. Build makes the prize on the left from CreateWidgetAsset and its presets, then calls Fit
 * for each entry of Hands, and Shine last. Shine uses depths 20 and 21 to lie above the other
 * widgets.
 */
using System.Numerics;
using Faceoff.Engine.Art;
using Faceoff.Engine.Ui;
using Faceoff.GameCore.Assets;

namespace Faceoff.GameCore.Scenes.Gallery;

/// <summary>Developers' gallery: widgets created at run time, poker hands scaled to fit into equal frames, and a light that crosses the screen.</summary>
public sealed class MadeWidgets : Exhibit
{
    /// <summary>
    /// The entries differ in length and one has two lines, so each needs its own scale to fit the
    /// same room.
    /// </summary>
    private static readonly string[] Hands = ["4-144-134-124-114-10", "1-021-071-11", "1-142-143-144-14\n2-092-102-112-12"];

    public override float BestMoment => 0.8f;

    protected override void Build(UiRoot root)
    {
        Parts.Sprite(root.Object, "panel-board", default, new(1400f, 800f), -20);
        var prize = CreateWidgetAsset.Panel("Prize", root.Object);
        prize.Object.LocalPosition = new(-380f, 190f, 0f);
        CreateWidgetAsset.Sprite("Gold", "icon-gold", prize.Object).Object.LocalScale = new(3f);
        CreateWidgetAssetPresets.SaloonLabel("Gold", "250", prize.Object).Object.LocalPosition = new(0f, -120f, 0f);
        CreateWidgetAssetPresets.BannerLabel("Winner", "Winner", prize.Object).Object.LocalPosition = new(0f, 130f, 0f);

        // The frames are centred at 240, 40 and -160. Fit makes them 200 high, so they touch but
        // do not overlap.
        for (var i = 0; i < Hands.Length; i++) Fit(root.Object, Hands[i], new(160f, 240f - (i * 200f)));
        Shine(root.Object);
    }

    private static void Fit(SceneObject root, string cards, Vector2 place)
    {
        var room = new Vector2(620f, 180f);
        Parts.Sprite(root, "panel-paper", place, room + new Vector2(20f));
        Parts.At(root, "Hand", place).Add<UILabelTextureFont>(label =>
        {
            (label.Font, label.Size, label.Text, label.Depth) = (root.World.Resources.Font(GameAssets.CardFont), room, cards, 1);
            // Must follow the assignments above, because the scale depends on the font, the size
            // and the text.
            label.FitText();
        });
    }

    private static void Shine(SceneObject root)
    {
        var curtain = Parts.Sprite(root, "glow", default, Parts.WholeScreen(root), 20);
        curtain.FillDirection = FillDirection.Horizontal;
        var edge = Parts.Sprite(root, "spark", default, new(90f, 700f), 21).Object;
        curtain.Object.Add<UIFollowFill>(follow => (follow.childFollowingFill, follow.affectsAlpha, follow.maxMinAlpha) = (edge, true, new(0.1f, 0.6f)));
        // Fills the curtain from the left edge of its range, 0, to 1 in 1.5 seconds and starts
        // over. The edge object follows the fill, and the screenshot at 0.8 seconds falls just
        // past the middle of the first run.
        MyTween.ValueTo(curtain, 0f, 1f, 1.5f, fill => curtain.FillAmount = fill, loop: MyTween.Loop.loop, numOfLoops: int.MaxValue);
    }
}

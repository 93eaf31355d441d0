/*
 * Checks how objects adapt to the screen's shape: by scale, by their part of the width, and by the
 * safe area. The screen is resized before the root and the objects are created, and the tests then
 * compare scales and positions. Everything is measured against a screen of 16:9, for which the
 * factors are 1.
 */
using System.Drawing;
using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Tests.UiToolkit;

public class ScreenShapeTests : GameRun
{
    /// <summary>
    /// The difference is the screen's ratio divided by 16:9: 2048 / 1536 = 1.333, and 1.333 / 1.778
    /// = 0.75. The smaller factor follows it up to 1 and stays there. The bigger one is 1 up to
    /// 16:9 and then grows by a measure of its own.
    /// </summary>
    [Theory]
    [InlineData(2048, 1536, 0.75f, 0.75f, 1f)]
    [InlineData(1920, 1200, 0.9f, 0.9f, 1f)]
    [InlineData(1920, 1080, 1f, 1f, 1f)]
    [InlineData(2160, 1080, 1.125f, 1f, 1.1543f)]
    [InlineData(2400, 1080, 1.25f, 1f, 1.27f)]
    public void Things_fit_themselves_to_the_screen_s_shape(int width, int height, float difference, float smaller, float bigger)
    {
        World.Machine.Screen.Resize(width, height);
        var root = UiRoot.Create().Object;
        Assert.Equal(
            (difference, smaller, bigger),
            (Round(ScaleToFitOnDifferentAspectRatios.AspectRatioDifference), Round(ScaleToFitOnDifferentAspectRatios.SmallerAspectRatioScaleFactor),
                Round(ScaleToFitOnDifferentAspectRatios.BiggerAspectRatioScaleFactor)));

        var custom = new SceneObject("Custom", root) { LocalScale = new(2f) }.Add<ScaleToFitOnDifferentAspectRatiosCustom>(static fit =>
        {
            (fit.biggerUseAspectRatioDifference, fit.biggerPositionOffset) = (true, new(10f, 0f, 0f));
            fit.smallerScaleFactor = new(0.5f);
        });
        Play(2);
        // Neither the frames nor setting Enabled may apply the fit twice.
        custom.Enabled = true;
        // A wider screen shifts by 10 and multiplies the scale of 2 by the difference, for example
        // 2 * 1.125 = 2.25. A narrower one uses the fixed 0.5 instead, which gives 1 for 0.75 and
        // 0.9 alike.
        var expected = difference > 1f ? (10f, 2f * difference) : difference < 1f ? (0f, 1f) : (0f, 2f);
        Assert.Equal(expected, (custom.Object.LocalPosition.X, Round(custom.Object.LocalScale.X)));
    }

    [Fact]
    public void A_hero_stands_at_his_part_of_the_screen_and_comes_in_at_his_own_height()
    {
        var root = UiRoot.Create().Object;
        var hero = new SceneObject("Hero", root).Add<ScaleToFitOnDifferentAspectRatiosHeroBust>(fit =>
        {
            fit.normalised2DPositon = new(0.25f, 0.5f);
            (fit.entry, fit.exit) = (new("Entry", root) { LocalPosition = new(900f, 300f, 0f) }, new("Exit", root) { LocalPosition = new(-900f, 300f, 0f) });
        });
        // A quarter of the way across is a quarter of the width left of the middle, here -341. The
        // entry keeps its x of 900 but takes the hero's height, 0 instead of 300.
        Assert.Equal((-341f, 0f, 900f, 0f), (MathF.Round(hero.Object.LocalPosition.X), hero.Object.LocalPosition.Y, MathF.Round(hero.entry.LocalPosition.X), hero.entry.LocalPosition.Y));
    }

    [Fact]
    public void What_stays_in_the_safe_area_moves_with_it()
    {
        World.Machine.Screen.Resize(2280, 1080);
        var root = UiRoot.Create().Object;
        var safe = new SceneObject("Safe", root).Add<SafeAreaHelper>();
        var left = new SceneObject("Left", root).Add<UiAnchor>(static anchor => (anchor.Side, anchor.StaysInSafeArea) = (AnchorSide.Left, true));
        Assert.Equal(SafeAreaHelper.SafeAreaState.Landscape, safe.GetState());

        World.Machine.Screen.SafeArea = new RectangleF(88f, 0f, 2104f, 1080f);
        Play(2);
        // The area leaves 88 on the left and 2280 - 88 - 2104 = 88 on the right. Offsets point
        // inwards, so the right one is negative.
        Assert.Equal((SafeAreaHelper.SafeAreaState.LandscapeNotched, new Vector4(88f, 0f, -88f, 0f)), (safe.GetState(), safe.GetOffsets()));
        Assert.Equal((88f, 1f), (MathF.Round(World.Stage.UiCamera.WorldToScreen(left.Object.Position).X), left.Object.LocalScale.X));
    }

    private static float Round(float value) => MathF.Round(value, 4);
}

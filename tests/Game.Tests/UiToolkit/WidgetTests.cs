/*
 * Checks sizes and positions of widgets against computed numbers. Two tests run the MadeWidgets
 * exhibit and look into its world after a wait; the third pads a picture directly, without the
 * exhibit's objects.
 */
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Ui;
using Faceoff.GameCore.Scenes.Gallery;

namespace Faceoff.GameCore.Tests.UiToolkit;

public class WidgetTests() : ExhibitRun(new MadeWidgets())
{
    [Fact]
    public void Hands_of_cards_fill_the_room_they_have()
    {
        using var film = Film("widgets", every: 10);
        Finger.Wait(60);
        Assert.All(World.FindAll<UILabelTextureFont>(), static hand =>
        {
            Assert.InRange(hand.PrintedSize.X, 0f, hand.Width + 4f);
            Assert.InRange(hand.PrintedSize.Y, 0f, hand.Height + 4f);
            Assert.True(hand.PrintedSize.X > hand.Width - 8f || hand.PrintedSize.Y > hand.Height - 8f, hand.Text);
        });
    }

    [Fact]
    public void The_light_rides_on_the_edge_of_what_is_filled()
    {
        var light = World.Find<UIFollowFill>()!;
        var curtain = light.Object.Require<UiSprite>();
        Finger.Wait(30);
        // Half filled puts the light at 0, and completely filled puts it half a screen's width
        // away from there.
        Assert.Equal((curtain.FillAmount - 0.5f) * MathUtils.ScreenSizeInWorldUnits().X, light.childFollowingFill.Position.X, 0.001f);
        Assert.Equal(float.Lerp(0.6f, 0.1f, curtain.FillAmount), curtain.Alpha, 0.001f);
    }

    [Fact]
    public void A_picture_gets_room_for_its_glow()
    {
        var picture = new Surface(10, 10);
        picture.Pixels.AsSpan().Fill(255);
        var padded = CreateWidgetAssetUtils.TextureBoarderMultiplier(picture, 1.5f);
        // Ten pixels times 1.5 make 15, which leaves 2 in front on each axis. With four bytes per
        // pixel, the first 255 belongs to pixel 2 * 15 + 2 = 32.
        Assert.Equal((15, 2 * 15 + 2), (padded.Width, padded.Pixels.IndexOf((byte)255) / 4));
    }
}

using Faceoff.Engine.Input;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes.Table;

/// <summary>Builds the instruction banner, a board that drops from the beam at the top of the screen.</summary>
internal static class InstructionBoard
{
    private const float TopY = -38f;

    /// <summary>How far the opponents' bets reach above the table's middle. The instruction banner mustn't cover them.</summary>
    private const float TopOfBets = 206f;

    /// <param name="top">The middle of the screen's upper edge.</param>
    public static InstructionBanner Build(SceneObject top)
    {
        var panel = TableParts.Sign(top, "Instructions", TableParts.Instructions).Object;
        panel.Add<ScreenBase>(static screen => screen.StartsHidden = true);
        var hanging = Parts.At(panel, "Hanging", new(0f, TopY));
        hanging.Add<UIElementTransition>(static drop =>
            (drop.hiddenPosition, drop.transitionInTime, drop.transitionOutTime) = (new(0f, 180f, 0f), 0.3f, 0.25f));
        var board = panel.Add<InstructionBanner>(banner =>
        {
            (banner.leftEdge, banner.rightEdge) = (Parts.At(hanging, "Left"), Parts.At(hanging, "Right"));
            Parts.Sprite(banner.leftEdge, "strap", new(60f, 12f), depth: -1);
            Parts.Sprite(banner.rightEdge, "strap", new(-60f, 12f), depth: -1);
            banner.bannerSprite = Parts.Sprite(hanging, "instruction-board", default);
            banner.timerSprite = Parts.Sprite(banner.leftEdge, "instruction-time", default, depth: 1);
            banner.timerSprite.Pace = Pace.Slow;
            (banner.bannerSprite.Pivot, banner.timerSprite.Pivot) = (AnchorSide.Top, AnchorSide.Left);
            banner.label = Parts.Label(hanging, "", default, new(0f, 150f));
            banner.label.Color = Parts.Cream;
            banner.HeightAboveBets = (UiRoot.ScreenHeight / 2f / ScaleToFitOnDifferentAspectRatios.SmallerAspectRatioScaleFactor) - TopOfBets + TopY;
            banner.closeButton = Parts.PictureButton(banner.rightEdge, "button-close", new(-4f, -10f), banner.OnCancelButtonClickMsg, 12);
            banner.closeButton.Object.LocalScale = new(0.8f);
            var beside = Parts.At(banner.rightEdge, "Forfeit", new(22f, -28f));
            beside.Add<KeepsSize>();
            banner.forfeit = WordsPlate.Under(Parts.Label(beside, "", new(106f, 0f), new(200f, 64f), 25f, 12));

            // While the close button is shown, a click on this invisible background closes the banner, too.
            var ground = TableParts.Panel(banner.closeButton.Object, "Background", TableParts.Room).Object;
            ground.Add<BoxCollider>(collider => collider.Size = new(4f * Parts.WholeScreen(panel), 0f));
            ground.Add<CardSelectionMenuBackground>(background => background.instructionBanner = banner);
        });
        panel.SetLayerOfAll(Layer.UI);
        return board;
    }
}

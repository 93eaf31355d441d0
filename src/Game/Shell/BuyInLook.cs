/*
 * Builds the board that the buy-in dialogs share and hands its widgets to the dialog's properties,
 * through which Offer and Check later fill and switch them. A derived look calls the base Fill
 * first, then adds its own declining button with Refusal. The texts left empty here get their
 * content when the dialog makes an offer.
 */
using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Shell;

/// <summary>The common look of the two dialogs in which the player buys chips for a table.</summary>
internal abstract class BuyInLook<T> : DialogLook<T>
    where T : CashGameTableBuyInDialog, new()
{
    protected override Vector2 Size => new(640f, 504f);

    protected override void Fill(T dialog, SceneObject board)
    {
        dialog.title = Frame(board);
        dialog.currentBuyin = Parts.Title(board, "", new(0f, 118f), new(420f, 80f), 68f);
        dialog.slider = Parts.Slider(board, new(0f, 46f), 460f);
        var track = dialog.slider.Object;
        // The figures and the blinds hang on the slider's object, so they vanish with it when only
        // one amount is on offer.
        dialog.minBuyin = Parts.Figures(track, new(-188f, -40f), new(120f, 30f), 23f);
        dialog.maxBuyin = Parts.Figures(track, new(188f, -40f), new(120f, 30f), 23f);
        dialog.blinds = Parts.Label(track, "", new(0f, -74f), new(560f, 30f), 20f);
        dialog.message = Parts.Label(board, "", new(0f, -74f), new(540f, 70f), 24f);
        dialog.message.Color = Parts.Oxblood;
        // Shares its place with the button that buys: Check shows this one only while the amount
        // exceeds the balance, and then hides the other.
        var (buyChips, balance) = Button(
            board, ButtonFace.Plain, "", new(-123f, -150f), static () => Interface.Get<Infobar>().chipsEventDelegate!(), isBinding: true);
        Parts.Sprite(buyChips.Object, "icon-chips", new(-74f, 4f), new(50f), 11);
        (dialog.buyChipsButton, dialog.balance, balance.Font, balance.FontSize) = (buyChips.Object, balance, board.World.Resources.Font(Assets.GameAssets.FigureFont), 30f);
        balance.Object.LocalPosition += new Vector3(26f, 0f, 0f);
        dialog.addChipsButton = Button(
            board, ButtonFace.Yes, ModalDialogInfo.OK_TEXT_KEY, new(-123f, -150f), dialog.OnBuyButtonMsg, isBinding: true).Button.Object;
    }

    /// <summary>Adds the button that declines, beside the one that buys.</summary>
    /// <returns>The button's label.</returns>
    protected static UiLabel Refusal(SceneObject board, string text, Action clicked) =>
        Button(board, ButtonFace.No, text, new(123f, -150f), clicked).Words;
}

/*
 * Builds the contents of the dialog in which a card pack is opened, and hands them to
 * NewCardDialog, whose routines then drive them. Fill makes the stage for the pack and its cards,
 * a label and the OK button, and stores each in a property of the dialog. OpenCardPack relies on
 * all three being set.
 */
using System.Numerics;

namespace Faceoff.GameCore.MetaMenus;

internal sealed class NewCardDialogLook : DialogLook<NewCardDialog>
{
    protected override StateManager.State Place => StateManager.State.DialogNewCard;

    protected override Vector2 Size => new(900f, 600f);

    /// <summary>Behind the info bar, which shows the gold that the player gets.</summary>
    protected override int Depth => MenuParts.Dialogs;

    protected override void Fill(NewCardDialog dialog, SceneObject board)
    {
        var window = board.GetInParents<Dialog>()!;
        window.needsInfoBar = window.GoesOnWhenCovered = true;
        var stage = MenuParts.Panel(board, "Cards", Depth + 1, new(0f, 24f));
        dialog.unpackingCardAnimationHandler = stage.Add<UnpackingCardAnimationHandler>(show =>
        {
            show.light = Parts.Sprite(stage, "sack-light", default, depth: -2);
            show.light.IsPassing = true;
            show.pack = Parts.Sprite(stage, "PackCommon", default, depth: -1);
            show.pack.Object.IsActive = show.light.Object.IsActive = false;
            show.scatteredCardsGrp = Parts.At(stage, "Row");
            show.depth = Depth + 2;
            show.width = Parts.WholeScreen(board).X - 60f;
        });

        // The label and the OK button get depth + 40, well above the depth + 2 that the card stage
        // receives.
        var plate = MenuParts.Panel(board, "Words", Depth + 40, new(0f, -232f));
        dialog.categoryLabel = Parts.Title(plate, "", default, new(900f, 48f), 34f);
        dialog.categoryLabel.Color = Parts.Cream;
        var ok = MenuParts.Panel(board, "OK", Depth + 40, new(0f, -318f));
        Button(ok, ButtonFace.Main, "button.ok", default, dialog.OnOkButtonMsg);
        MenuParts.Slide(ok, new(0f, -200f));
        dialog.okButton = ok.Require<UIElementTransition>();
        // OpenCardPack shows the button only once the cards lie in their grid, so it must not be
        // visible from the start.
        dialog.okButton.StartsHidden = true;
        dialog.Object.Require<ScreenBase>().elementsToIgnore = [dialog.okButton];
    }
}

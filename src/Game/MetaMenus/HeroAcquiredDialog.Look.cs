/*
 * Lays out the dialog that introduces a new hero, leaving an empty holder where HeroAcquiredDialog
 * puts the portrait.
 */
using System.Numerics;

namespace Faceoff.GameCore.MetaMenus;

internal sealed class HeroAcquiredDialogLook : DialogLook<HeroAcquiredDialog>
{
    protected override StateManager.State Place => StateManager.State.DialogHeroAcquired;

    protected override Vector2 Size => new(640f, 560f);

    protected override void Fill(HeroAcquiredDialog dialog, SceneObject board)
    {
        dialog.heroName = Frame(board);
        Rays(board, board);
        dialog.heroSprite = Parts.At(board, "Portrait", new(0f, 96f));
        // The scale is on the holder, so each portrait created in it is enlarged.
        dialog.heroSprite.LocalScale = new(1.7f);
        dialog.description = MenuParts.Ability(board, new(0f, -40f), 500f);
        // HeroAcquiredDialog is a plain component, so closing goes through the Dialog on the same
        // object.
        Button(board, ButtonFace.Main, "button.ok", new(0f, -202f), dialog.Object.Require<Dialog>().ClosedByPlayerMsg);
    }
}

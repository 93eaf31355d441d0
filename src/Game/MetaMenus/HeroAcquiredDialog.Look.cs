using System.Numerics;

namespace Faceoff.GameCore.MetaMenus;

internal sealed class HeroAcquiredDialogLook : DialogLook<HeroAcquiredDialog>
{
    protected override StateManager.State Place => StateManager.State.DialogHeroAcquired;

    protected override Vector2 Size => new(640f, 560f);

    protected override void Fill(HeroAcquiredDialog dialog, SceneObject board)
    {
        dialog.heroName = Frame(board);
        dialog.heroSprite = Parts.At(board, "Portrait", new(0f, 96f));
        dialog.heroSprite.LocalScale = new(1.7f);
        Parts.Title(board, "hero.abilityTitle", new(0f, -40f), new(400f, 28f), 25f).Color = Parts.Oxblood;
        dialog.description = Parts.Label(board, "", new(0f, -102f), new(500f, 92f), 24f);
        (dialog.description.HasEvenLines, dialog.description.LineSpacing) = (true, 3f);
        Button(board, ButtonFace.Main, "button.ok", new(0f, -202f), dialog.Object.Require<Dialog>().ClosedByPlayerMsg);
    }
}

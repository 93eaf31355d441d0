/*
 * Lays out the level-up dialog and gives LevelUpDialog the sprites and labels that it fills when
 * shown. The texts start empty, and the sacks start on top of each other until LevelUpDialog picks
 * and spreads them.
 */
using System.Numerics;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>Builds the dialog for a new level, with a star and the loot sacks that the player gets.</summary>
internal sealed class LevelUpDialogLook : DialogLook<LevelUpDialog>
{
    public const float SackStep = 130f;

    protected override StateManager.State Place => StateManager.State.DialogModalOK;

    protected override Vector2 Size => new(600f, 660f);

    protected override void Fill(LevelUpDialog dialog, SceneObject board)
    {
        Frame(board, "levelUp.title");
        Rays(board, board);
        Parts.Sprite(board, "prize-flare", new(0f, 166f), new(400f, 236f)).Alpha = 0.8f;
        dialog.star = Parts.Sprite(board, "target", new(0f, 150f), new(200f), 1);
        // The number is a child of the star, so it grows with the star when the dialog opens.
        dialog.level = Parts.Title(dialog.star.Object, "", new(0f, -7f), new(96f, 74f), 66f);
        dialog.text = Parts.Label(board, "", new(0f, 30f), new(500f, 40f));
        // The order must follow RarityType from 0, because ShowSacks uses the rarity as the index.
        dialog.sacks = [.. Enumerable.Range(0, (int)RarityType.Max).Select(rarity =>
            Parts.Sprite(board, "SackShopIcon_" + (RarityType)rarity, new(0f, -52f), new(112f, 124f), 2))];
        dialog.rewards = Parts.Label(board, "", new(0f, -148f), new(500f, 64f), 24f);
        Button(board, ButtonFace.Main, "button.ok", new(0f, -234f), dialog.OnOkButtonMsg);
    }
}

using System.Numerics;
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Input;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Shell;

internal sealed class SitAndGoBustedDialogLook : DialogLook<SitAndGoBustedDialog>
{
    private static readonly Color32 Night = Color32.Parse("4C7595");

    protected override StateManager.State Place => StateManager.State.DialogSitAndGoBusted;

    protected override Vector2 Size => new(640f, 550f);

    protected override void Fill(SitAndGoBustedDialog dialog, SceneObject board)
    {
        dialog.titleLabel = Frame(board);
        dialog.positionLabel = Parts.Title(board, "", new(0f, -14f), new(540f, 60f), 46f);
        dialog.toughLuckObject = Parts.Label(board, "sitAndGoBusted.toughLuck", new(0f, -68f), new(540f, 40f)).Object;
        Picture(dialog.toughLuckObject, AchievementCardView.PictureOf("bustPlayers"), new(300f, 145f)).Color = Night;
        dialog.currencySprite = Parts.Sprite(board, "icon-chips", new(-72f, -80f), new(60f), 11);
        Picture(dialog.currencySprite.Object, "menu/cup", new(280f, 194f)).Alpha = 0.8f;
        Rays(dialog.currencySprite.Object, board);
        dialog.prizeLabel = Parts.Figures(board, new(82f, -80f), new(220f, 60f), 46f);
        dialog.prizeLabel.Alignment = AnchorSide.Left;
        var leave = Button(board, ButtonFace.No, "leaveTable.buttonLeave", new(0f, -184f), dialog.OnLeaveButtonMsg).Button;
        // Let Enter press this button, as it is the only one for a player with a prize.
        (dialog.winnerButton, leave.KeyRole) = (leave.Object, KeyRole.GoOn);
        dialog.loserButtons = Parts.At(board, "");
        Button(dialog.loserButtons, ButtonFace.Yes, "sitAndGoBusted.button.watch", new(-123f, -184f), dialog.OnWatchButtonMsg);
        Button(dialog.loserButtons, ButtonFace.No, "leaveTable.buttonLeave", new(123f, -184f), dialog.OnLeaveButtonMsg);
    }

    /// <summary>Adds a picture, such as the cup for a prize, with a burst of light behind it, as children of the given object.</summary>
    /// <returns>The burst of light behind the picture, so that the caller can tint it.</returns>
    private static UiSprite Picture(SceneObject words, string name, Vector2 size)
    {
        var place = new Vector2(0f, 120f) - new Vector2(words.LocalPosition.X, words.LocalPosition.Y);
        Parts.Sprite(words, name, place, size, 1);
        // The light fills the space between the title and the text.
        return Parts.Sprite(words, "prize-flare", place, new(350f, 228f));
    }
}

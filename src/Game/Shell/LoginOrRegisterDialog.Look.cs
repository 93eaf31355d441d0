using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Shell;

internal sealed class LoginOrRegisterDialogLook : DialogLook<LoginOrRegisterDialog>
{
    protected override StateManager.State Place => StateManager.State.DialogLoginOrRegister;

    protected override Vector2 Size => new(620f, 470f);

    protected override int Depth => MenuParts.Dialogs;

    protected override void Fill(LoginOrRegisterDialog dialog, SceneObject board)
    {
        dialog.thisDialog = dialog.Object.Require<Dialog>();
        Frame(board, "loginOrRegister.title");
        Parts.Label(board, "loginOrRegister.text", new(0f, 76f), new(520f, 130f));
        Parts.Button(board, ButtonFace.Yes, "loginOrRegister.button.login", new(0f, -62f), new(320f, 84f), dialog.OnLoginButtonMsg);
        // The ways that are offered share the middle of the line.
        var others = Parts.At(board, "Others", new(0f, -150f));
        others.Add<UiGrid>(static grid => (grid.CellWidth, grid.Pivot) = (270f, AnchorSide.Center));
        dialog.registerButton = Other("loginOrRegister.button.register", dialog.OnRegisterDialog);
        Other("loginOrRegister.button.guest", dialog.OnGuestButtonMsg);

        UiButton Other(string text, Action clicked) => Parts.Button(others, ButtonFace.Plain, text, Vector2.Zero, new(260f, 64f), clicked, 30f).Button;
    }
}

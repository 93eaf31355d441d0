/*
 * Builds the dialog's labels, close button and three groups of two buttons, and hands them to the
 * dialog, whose Describe later fills in the texts and activates one group. The buttons call the
 * dialog's own methods.
 */
using System.Numerics;
using Faceoff.Engine.Input;

namespace Faceoff.GameCore.Shell;

internal sealed class LoginOrRegisterDialogLook : DialogLook<LoginOrRegisterDialog>
{
    protected override StateManager.State Place => StateManager.State.DialogLoginOrRegister;

    protected override Vector2 Size => new(620f, 470f);

    protected override int Depth => MenuParts.DialogsOverBar;

    protected override void Fill(LoginOrRegisterDialog dialog, SceneObject board)
    {
        dialog.thisDialog = dialog.Object.Require<Dialog>();
        dialog.titleLabel = Frame(board);
        dialog.textLabel = Parts.Label(board, "", new(0f, 76f), new(520f, 130f));
        dialog.closeButton = CloseButton(board, dialog.ForceClose).Object;
        // The three groups share the same positions on the board, so only one may be active at a
        // time.
        dialog.refusedButtons = Ways("Refused", "login", dialog.OnLoginButtonMsg, "guest", dialog.OnGuestButtonMsg, KeyRole.Decline);
        dialog.offeredButtons = Ways("Offered", "register", dialog.OnRegisterDialog, "login", dialog.OnLoginButtonMsg, KeyRole.None);
        dialog.namedButtons = Ways("Named", "login", dialog.OnLoginButtonMsg, "register", dialog.OnRegisterDialog, KeyRole.None);

        // Builds one group under its own parent, so that it can be switched as a whole. The first
        // button is the larger; "login" gives it the text key "loginOrRegister.button.login".
        SceneObject Ways(string name, string first, Action onFirst, string second, Action onSecond, KeyRole role)
        {
            var ways = Parts.At(board, name);
            Button(ways, ButtonFace.Yes, "loginOrRegister.button." + first, new(0f, -62f), onFirst, width: 320f);
            Parts.Button(ways, ButtonFace.Plain, "loginOrRegister.button." + second, new(0f, -150f), new(260f, 64f), onSecond, 30f).Button.KeyRole = role;
            return ways;
        }
    }
}
